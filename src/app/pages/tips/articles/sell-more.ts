/*
 * Holds the advice on selling more and being seen, as plain Portuguese text data with the same
 * topic, article and block structure as `earnMore`. Two things go further than there. Some pieces
 * of text link to a page of the app instead of a site, and a `list` block holds several entries,
 * each again made of plain and bold pieces. Site addresses are taken from `AppSettings` rather
 * than written into the sentences, so a changed address needs no edit here. The rest is fixed
 * wording that depends on nothing at run time.
 */
import { AppSettings } from '../../../core/settings';
import { bold, TipTopic } from '../tip-article';

/**
 * The link in the first article names the page 'StoreDetails' and passes `scrollToElement`, so
 * both strings have to agree with that page. The `list` block finishes the sentence before it,
 * which ends in 'você pode:'; its entries close with ';', ';' and '.', so an entry added at the
 * end must move the full stop. `label` and the first `heading` are separate texts: they are the
 * same in the article on photos but differ in the others, and changing one leaves the other as it
 * was. An article may have more than one heading, as the one on discounts does.
 */
export const sellMore: TipTopic = {
  key: 'como-vender-mais',
  title: 'Como vender mais com a Tavimor',
  subtitle: 'Confira dicas de como aumentar suas vendas e ganhar mais visibilidade',
  articles: [
    {
      key: 'link-personalizado',
      label: 'Crie o seu link personalizado para divulgação',
      blocks: [
        { heading: 'Crie o seu link personalizado' },
        {
          phrases: [
            'O endereço da sua loja pode ser ',
            bold('curto e fácil de lembrar'),
            '. Com um link personalizado, seu cliente não precisa copiar um endereço comprido: ele digita poucas letras, com o nome da sua loja, e chega direto ao cardápio.',
          ],
        },
        { phrases: ['Use esse link nas redes sociais, nas embalagens, nos folhetos e onde mais quiser ser encontrado.'] },
        {
          hint: [
            bold('Dica:'),
            ' use no link o mesmo nome do seu perfil nas redes sociais. Quem já conhece um, encontra o outro.',
          ],
        },
        {
          phrases: [
            'Ainda não tem o seu? Crie agora mesmo, ',
            { text: 'clicando aqui!', page: 'StoreDetails', params: { scrollToElement: 'card-link-disclosure' } },
            ' Na área Divulgação, escolha ',
            bold('criar link curto'),
            '. É preciso ter o perfil de gerente ou de administrador.',
          ],
        },
      ],
    },
    {
      key: 'divulgacao',
      label: 'Você precisa ganhar visibilidade! Isso é um fator decisivo, confira!',
      blocks: [
        { heading: 'Como divulgar o seu negócio' },
        {
          phrases: [
            'Quem não é visto não é lembrado. Conte a ',
            bold('amigos, familiares e clientes'),
            ' que o seu cardápio está na internet, e deixe o link em todos os canais em que a sua loja aparece.',
          ],
        },
        { picture: 'share-products', text: 'Produtos do cardápio compartilhados em vários canais' },
        {
          phrases: [
            'No ',
            { text: 'WhatsApp Business', site: AppSettings.WEBSITE.MESSAGING_BUSINESS },
            ', a versão do aplicativo para empresas, você pode:',
          ],
        },
        {
          list: [
            ['colocar o link do cardápio no ', bold('perfil da empresa'), ';'],
            ['responder automaticamente com uma ', bold('mensagem de saudação'), ' que leva ao cardápio;'],
            ['divulgar produtos e novidades no ', bold('status'), ', sempre com o link.'],
          ],
        },
        {
          phrases: [
            'Nas ',
            bold('redes sociais'),
            ', deixe o link na descrição da sua página e repita-o em cada publicação. Cadastre também a sua loja no ',
            { text: 'Google Meu Negócio', site: AppSettings.WEBSITE.BUSINESS_PROFILE },
            ': assim ela aparece para quem procura um lugar para comer na sua região.',
          ],
        },
        {
          phrases: [
            'Folhetos também ajudam. Imprima neles o ',
            bold('QR Code de divulgação'),
            ', que você baixa pelo computador em ',
            bold('Minha loja > Configurações'),
            ': basta apontar a câmera do celular para abrir o cardápio.',
          ],
        },
        { hint: [bold('Dica:'), ' a Tavimor também sugere a sua loja aos clientes que estão por perto.'] },
      ],
    },
    {
      key: 'descontos',
      label: 'Por que oferecer descontos, e como a Tavimor pode te ajudar',
      blocks: [
        { heading: 'Ofereça descontos' },
        {
          phrases: [
            'Um desconto nos pedidos feitos pelo ',
            bold('seu próprio cardápio'),
            ' dá ao cliente um motivo para comprar direto com você. Comece por um produto que já vende bem: no cadastro dele, marque ',
            bold('Criar promoção'),
            ' e informe o novo preço.',
          ],
        },
        { picture: 'instagram', text: 'Publicação que anuncia um desconto no cardápio digital', look: 'zoom' },
        { heading: 'Incentive seus clientes a pedir pelo cardápio digital' },
        {
          phrases: [
            'Quem pede pelo cardápio digital ',
            bold('escolhe com calma'),
            ', vê as fotos e os complementos de cada produto e acompanha o pedido pelo celular. Conte isso a eles junto com o desconto.',
          ],
        },
        { hint: [bold('Em breve'), ' teremos mais formas de oferecer descontos aos seus clientes.'] },
      ],
    },
    {
      key: 'fotos-cardapio',
      label: 'A importância da aparência do seu cardápio, a sua vitrine digital',
      blocks: [
        { heading: 'A importância da aparência do seu cardápio, a sua vitrine digital' },
        { picture: 'take-picture', text: 'Um prato sendo fotografado com o celular', look: 'banner' },
        {
          phrases: [
            'Antes de provar, o cliente come com os olhos. ',
            bold('Fotos dos produtos'),
            ' mostram o tamanho e os ingredientes melhor do que qualquer texto, e ajudam quem está em dúvida a decidir.',
          ],
        },
        {
          phrases: [
            'Fotografe com luz natural, de perto e com um fundo simples. Cuide também da ',
            bold('foto de capa'),
            ' e da ',
            bold('logomarca'),
            ' da loja: são a primeira coisa que o cliente vê.',
          ],
        },
        { hint: [bold('Dica:'), ' comece pelos produtos que mais vendem e complete o cardápio aos poucos.'] },
      ],
    },
  ],
};
