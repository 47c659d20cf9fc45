/** The postal codes of the US states, district, territories and military regions. */
const codes =
  'AL AK AS AZ AR AE AP AA CA CO CT DE DC FM FL GA GU HI ID IL IN IA KS KY LA ME MH MD MA MI MN MS ' +
  'MO MT NE NV NH NJ NM NY NC ND MP OH OK OR PW PA PR RI SC SD TN TX UT VT VI VA WA WV WI WY'

/** The first entry has the id 0, and every other one its place counted from 1. */
export const StatesList = codes
  .split(' ')
  .map((value, position) => ({ id: position === 0 ? 0 : position + 1, value }))
