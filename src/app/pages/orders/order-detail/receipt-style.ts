import { Markup } from '../../../core/text/markup';

/** Made for paper 80 mm wide; on larger sheets the receipt keeps that width. */
export const RECEIPT_STYLE = new Markup(`
* { font-size: 13px; }
body { max-width: 80mm; margin: 0; padding: 0 2px; color: #000; font-family: Arial, Helvetica, sans-serif; line-height: 1.3; overflow-wrap: anywhere; }
hr { border: 0; border-top: 1px solid #000; }
table { width: 100%; border-collapse: collapse; }
thead { border-top: 1px solid #000; border-bottom: 1px solid #000; border-collapse: collapse; }
td, th { vertical-align: top; }
p { margin: 0; }
.description { text-align: left; }
.quantity { width: 25px; max-width: 25px; word-break: break-all; text-align: left; }
.price { width: 50px; padding-left: 4px; white-space: nowrap; text-align: right; }
.text-center { text-align: center; align-content: center; }
.divider { border-bottom: 1px solid #000; }
.canceled { text-decoration: line-through; }
`);
