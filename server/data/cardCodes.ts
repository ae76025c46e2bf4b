/** One-time codes that activate a member card. The refusal of a wrong code names the first of them. */
export const activationCodes: Record<string, { levelid: string; days: number; special?: boolean }> = {
  HUPAN2025: { levelid: '1', days: 30 },
  HUPANGOLD: { levelid: '2', days: 365 },
  YOUDAI0801: { levelid: '2', days: 365, special: true }
}

/** Printed cards by number. The link printed on a card contains its salt. */
export const printedCards: Record<string, { salt: string; levelid: string; days: number; remark: string }> = {
  '80010001': { salt: 'lake', levelid: '2', days: 365, remark: '老街坊答谢卡，绑定当天生效，仅限本人使用。' },
  '80010002': { salt: 'willow', levelid: '1', days: 30, remark: '' }
}
