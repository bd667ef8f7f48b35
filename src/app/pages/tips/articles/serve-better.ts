/*
 * Holds one topic of tips as plain data: its headings, pictures, texts and hints, grouped into
 * three articles. Nothing here runs on its own. The list of topics takes the constant in, the tips
 * page shows that list, and the article page finds one article by the topic key and the article
 * key joined by a question mark, then shows its blocks in the order given here. The store links
 * are read from the environment settings once, when the module loads.
 */
import { Environment } from '../../../core/settings';
import { bold, TipTopic } from '../tip-article';

/**
 * The keys are addresses, not only labels: como-melhorar-atendimento?feedback leads to the second
 * article, and the same joined key goes into the analytics events. Renaming one breaks links that
 * still use the former key, which then open an article without blocks. A key must hold no question
 * mark, because the lookup splits there. The phrases of a block are set side by side with nothing
 * between them, so the spaces at the edges of the strings are the ones the reader sees; trimming
 * them would glue bold words and links to their neighbours.
 */
export const serveBetter: TipTopic = {
  key: 'como-melhorar-atendimento',
  title: 'Como melhorar meu atendimento',
  subtitle: 'Veja como é possível aumentar a qualidade dos atendimentos e satisfação dos seus clientes',
  articles: [
    {
      key: 'agilidade-seguranca',
      label: 'Agilidade e segurança! Seus clientes precisam disso',
      blocks: [
        { heading: 'Agilidade no atendimento' },
        { picture: 'customer', text: 'Cliente acompanha o pedido pelo celular', look: 'banner' },
        {
          phrases: [
            'Ninguém gosta de esperar para ser atendido. No autoatendimento, o cliente pede quando quiser e recebe um ',
            bold('aviso a cada etapa do pedido'),
            ': quando entra em produção e quando fica pronto.',
          ],
        },
        { heading: 'Segurança para seu cliente' },
        { picture: 'covid-tables', text: 'Mesas com distância entre si, cada uma com seu QR Code' },
        {
          phrases: [
            'Com o ',
            { text: 'Quelvar', page: 'TipsItem', params: { page: 'como-aumentar-faturamento?quelvar' } },
            ', o pedido sai direto da mesa, ',
            bold('sem contato'),
            ' e sem passar o cardápio de mão em mão. E no balcão, seu cliente pede ',
            bold('sem enfrentar fila'),
            '.',
          ],
        },
      ],
    },
    {
      key: 'feedback',
      label: 'Receba feedback valiosos de seus clientes',
      blocks: [
        { heading: 'Feedback de seus clientes' },
        { picture: 'rating', text: 'Estrelas de uma avaliação', look: 'banner' },
        {
          phrases: [
            'Seus clientes podem avaliar a ',
            bold('sua loja'),
            ' e ',
            bold('cada produto'),
            ' que pediram. É a forma mais direta de saber o que agrada e o que pode melhorar.',
          ],
        },
        {
          hint: [
            bold('Dica:'),
            ' o cliente só pode avaliar depois que a entrega é confirmada. Não se esqueça de confirmá-la no gestor de pedidos.',
          ],
        },
        {
          phrases: [
            'Em ',
            bold('Pedidos > Avaliações'),
            ', gerentes e administradores respondem aos comentários e podem pedir a moderação de um comentário ofensivo.',
          ],
        },
        {
          hint: [
            bold('Dica:'),
            ' algo deu errado? Peça desculpas e ofereça uma compensação. Um problema bem resolvido pode conquistar um cliente fiel.',
          ],
        },
      ],
    },
    {
      key: 'reducao-erros',
      label: 'Reduza erros, fidelize clientes!',
      blocks: [
        { heading: 'Reduza erros' },
        {
          phrases: [
            'É o ',
            bold('próprio cliente'),
            ' que monta o pedido, então nada se perde entre a mesa e a cozinha. O gestor de pedidos mostra cada item com seus complementos e observações, e os números de telefone são validados.',
          ],
        },
        { heading: 'Não deixe seu cliente esperando' },
        {
          phrases: [
            'Mantenha o gestor de pedidos ',
            bold('sempre aberto'),
            ': um alerta sonoro avisa de cada novo pedido. Para ser avisado também longe da tela, instale o nosso aplicativo para ',
            { text: 'Android', site: Environment.appStores.playStoreUrl },
            ' ou ',
            { text: 'iOS', site: Environment.appStores.appStoreUrl },
            '.',
          ],
        },
        { hint: ['Confira o volume do aparelho: o alerta precisa ser ouvido na cozinha.'] },
      ],
    },
  ],
};
