/** How the server sends a flag: 1, "1" or missing. */
export type Flag = string | number | boolean | null

/** Reads a server flag loosely. */
export const isOn = (flag: Flag | undefined) => Number(flag) === 1
