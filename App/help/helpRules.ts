/*
 * Decides by market which kinds of help are listed: technical support goes by a fixed list of
 * markets, the consultant by whether an address is configured.
 */
import { GlobalConstants } from '#/shell/constants'
import { type MarketConfig } from '#/state/serverRecords'

const marketsWithSupport: readonly string[] = [
  GlobalConstants.INT_MARKET,
  GlobalConstants.CANADA_MARKET,
  GlobalConstants.US_MARKET,
]

/** Whether a market offers that kind of help. */
export function offersHelp(
  {
    market,
    contactLactationConsultant,
  }: Pick<MarketConfig, 'market' | 'contactLactationConsultant'>,
  kind: string,
): boolean {
  if (kind === GlobalConstants.HELP_TYPE_APP_TECHNICAL_SUPPORT)
    return marketsWithSupport.includes(market)
  if (kind === GlobalConstants.HELP_TYPE_LACTATION_CONSULTANT)
    return contactLactationConsultant !== undefined
  // Every other kind is offered in all markets, including kinds added later.
  return true
}
