import { Notices } from '../../core/notices/notices';

/** A place's order is ready only once every store has accepted its part. */
export const warnOfQueuedParts = (notices: Notices): Promise<void> =>
  notices.showOKAlert(
    'Pedidos na fila',
    'Existem lojas que estão com pedidos na fila. Para poder confirmar que o pedido está pronto, todos os pedidos precisam estar em Produção.',
  );
