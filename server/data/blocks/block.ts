/** A block of a designed page as the designer stores it. */
export interface Block {
  id: string
  params?: object
  style?: object
  data?: object
  [more: string]: unknown
}

/** The heading above a block; with a link it says "more". */
export const titled = (mainText: string, viceText = '', link?: string): Block => ({
  id: 'title2',
  params: { mainText, viceText, link },
  style: { mainAlign: 'left' }
})

/** The round search box at the top of a page. */
export const searchStyle = {
  background: '#ffffff',
  searchstyle: 'round',
  inputbackground: '#F3F4F6',
  iconcolor: '#86909C',
  color: '#86909C',
  marginBottom: '0'
}

/** Items by position, as the designer stores them. */
export const byPosition = (items: object[]) => Object.fromEntries(items.map((item, index) => [`C${index}`, item]))
