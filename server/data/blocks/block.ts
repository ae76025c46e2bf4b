/** A block of a designed page as the designer stores it. */
export interface Block { id: string; params?: object; style?: object; data?: object; [more: string]: unknown }

/** Items by position, as the designer stores them. */
export const byPosition = (items: object[]) => Object.fromEntries(items.map((item, index) => [`C${index}`, item]))
