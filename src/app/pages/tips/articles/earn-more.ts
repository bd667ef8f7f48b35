/*
 * Holds the advice on raising revenue as plain data, in Portuguese. A topic contains articles, and
 * an article is a sequence of blocks, each being a heading, a run of phrases, a picture or a hint.
 * Phrases are cut into pieces wherever the style changes: plain strings, `bold` parts and links.
 * The only values from elsewhere are what `bold` returns and the site address from `AppSettings`,
 * both taken when the module loads.
 */
import { AppSettings } from '../../../core/settings';
import { bold, TipTopic } from '../tip-article';

/**
 * Blanks and punctuation belong to the pieces themselves: 'Você cria os complementos em ', then
 * bold 'Cardápio', then ', dentro de cada produto.' read as one sentence, so a lost blank would
 * glue two words together. Block order matters too, as later sentences refer back to earlier ones.
 * Several texts spell out menu paths and tab names, such as 'Minha loja > Configurações'; they are
 * ordinary strings, so renaming a menu does not change them. Keys differ between the articles and
 * should stay so.
 */
export const earnMore: TipTopic = {
  key: 'como-aumentar-faturamento',
  title: 'Como aumentar meu faturamento',
  subtitle: 'Saiba como a Tavimor pode ajudar a aumentar o seu faturamento',
  articles: [
    {
      key: 'vendas-sugestivas',
      label: 'Aumente seu faturamento com vendas sugestivas',
      blocks: [
        { heading: 'Vendas sugestivas' },
        {
          phrases: [
            'Um bom garçom pergunta: “E para beber?”. No cardápio digital, quem faz essa pergunta são os ',
            bold('complementos'),
            '. Com eles, você oferece algo a mais no momento em que o cliente escolhe o prato.',
          ],
        },
        { picture: 'complementos', text: 'Um prato do cardápio com complementos para escolher', look: 'zoom' },
        {
          phrases: [
            'Sugira uma bebida com o prato principal, uma entrada para dividir ou uma sobremesa para terminar. Cada escolha a mais aumenta o ',
            bold('valor médio dos pedidos'),
            ', sem que ninguém precise insistir.',
          ],
        },
        { phrases: ['Você cria os complementos em ', bold('Cardápio'), ', dentro de cada produto. Eles podem ser opcionais.'] },
      ],
    },
    {
      key: 'quelvar',
      label: 'Quelvar para atendimento presencial',
      blocks: [
        { heading: 'Quelvar para atendimento presencial' },
        {
          phrases: [
            'Com o ',
            { text: 'Quelvar', site: AppSettings.WEBSITE.TABLE_SERVICE },
            ', seu cliente lê o ',
            bold('QR Code da mesa'),
            ', faz o pedido, paga e acompanha tudo pelo próprio celular.',
          ],
        },
        { picture: 'quelvar', text: 'Cliente à mesa lê o QR Code com o celular' },
        {
          phrases: [
            'Para começar, abra ',
            bold('Minha loja > Configurações'),
            '. Na aba Meu Negócio, escolha o modelo ',
            bold('Pedidos com QR Code de local identificado'),
            '. Depois, na aba QR Codes, cadastre as suas mesas, baixe e imprima o QR Code de cada uma e coloque-o no lugar.',
          ],
        },
        {
          hint: [
            bold('Dica:'),
            ' se os clientes pagam ao sair, veja em Pedidos > Pagamentos pendentes quais mesas ainda têm algo em aberto.',
          ],
        },
        { hint: [bold('Dica:'), ' seus clientes ainda podem pedir para retirar no local ou para receber em casa.'] },
      ],
    },
    {
      key: 'reducao-custos',
      label: 'Como a Tavimor te ajuda a reduzir seus custos',
      blocks: [
        { heading: 'Redução de custos' },
        { picture: 'kitchen', text: 'Cozinha com os pedidos em um tablet', look: 'banner' },
        {
          phrases: [
            'Pedidos na mesa, no balcão, para retirar ou para entregar: tudo em ',
            bold('um só sistema de autoatendimento'),
            ', com pouco investimento e sem cobrança a mais por tipo de pedido. Você não precisa comprar aparelhos: use o computador, o tablet ou o celular que já tem.',
          ],
        },
        {
          phrases: [
            'Mudou um preço ou acabou um produto? Altere no cardápio digital e pronto, ',
            bold('sem reimprimir'),
            ' cardápios de papel.',
          ],
        },
        {
          hint: [
            bold('Dica:'),
            ' use os aplicativos de entrega para conquistar clientes novos, e convide-os a fazer o próximo pedido pelo seu próprio cardápio.',
          ],
        },
      ],
    },
  ],
};
