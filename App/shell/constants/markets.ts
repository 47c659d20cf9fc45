/** Codes by which the server knows a market. */
export const markets = {
  US_MARKET: 'LINC_B2C',
  CANADA_MARKET: 'LCAN_B2C',
  MEXICO_MARKET: 'INT_B2C',
  INT_MARKET: 'INT_B2C',
} as const
