/** The `pump_type` by which the analytics know each variant, at its pairing and in its sessions. */
export const analyticsTypes = {
  unaro: 'unarohandsfree',
  bivra: 'bivra_handsfree',
  handsfree: 'hands-free',
  pliva: 'calyra_pliva',
  tavlohf: 'orrintavlo_handsfree',
  tavlo: 'orrin_tavlo',
  verdane: 'verdane',
  strideo: 'strideo',
  glimra: 'glimra',
} as const
