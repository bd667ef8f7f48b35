/*
 * Draws a barcode as an SVG data URL and builds the HTML page for a deposit's invoice. drawBarcode
 * turns digits into narrow and wide strips, then into a path that picture wraps; invoicePage
 * stands apart and offers the button until the status is PAID.
 */
import type { Deposit } from './wallets.ts';

const picture = (width: number, height: number, path: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 6}" height="${height * 6}"><path fill="#fff" d="M0 0h${width}v${height}H0z"/><path d="${path}"/></svg>`,
  )}`;

/**
 * Indexed by digit; a 1 marks a wide strip, two in every five.
 */
const wideBars = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010'];

/** "Interleaved 2 of 5", as on bank slips: one digit in the bars, the next in the gaps between them. */
export function drawBarcode(digits: string): string {
  let widths = '0000';
  // Needs an even number of digits, as they are taken in pairs. For "01", bars 00110 and gaps
  // 10001 interleave to 0100101001.
  for (let index = 0; index < digits.length; index += 2) {
    const [bars = '', gaps = ''] = [wideBars[Number(digits[index])], wideBars[Number(digits[index + 1])]];
    for (let part = 0; part < 5; part++) widths += `${bars[part]}${gaps[part]}`;
  }
  let at = 8;
  let path = '';
  // Even positions are bars and odd ones gaps. Only bars are drawn, but both move the position on,
  // by 3 when wide and 1 when narrow.
  [...widths, '1', '0', '0'].forEach((wide, index) => {
    const width = wide === '1' ? 3 : 1;
    if (index % 2 === 0) path += `M${at} 4h${width}v40h-${width}z`;
    at += width;
  });
  return picture(at + 8, 48, path);
}

/** What the payment gateway shows at an invoice's link; its button pays. */
export const invoicePage = ({ total, status, dueDate }: Deposit): string => `<!doctype html>
<html lang="pt-BR"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Fatura</title>
<style>body{font:18px system-ui;max-width:22em;margin:3em auto;padding:0 1em}button{font:inherit;padding:.7em 1.4em}</style>
<h1>Fatura de demonstração</h1>
<p>Recarga da carteira: <b>R$ ${total.toFixed(2).replace('.', ',')}</b><br>Vencimento: ${dueDate.split('-').reverse().join('/')}</p>
${status === 'PAID' ? '<p>Pagamento recebido.</p>' : '<form method="post"><button>Pagar</button></form>'}
</html>`;
