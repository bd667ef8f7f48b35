/** How a store mainly works: orders at its counter, or from places identified by a QR code. */
export type BusinessType = 'ORDER_COUNTER' | 'ORDER_TABLE';
