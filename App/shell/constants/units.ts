/** The two unit systems, and the units that amounts are stored and shown with. */
export const unitNames = {
  UNIT_IMPERIAL: 'imperial',
  UNIT_METRICAL: 'metrical',
  UNIT_KG: 'Kg',
  UNIT_GRAM: 'gram',
  UNIT_CM: 'cm',
  UNIT_MM: 'mm',
  UNIT_INCH: 'inch',
  UNIT_LB: 'lb',
} as const
