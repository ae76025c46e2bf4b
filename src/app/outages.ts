let besideRetry = false

/** What is asked for in here is shown with a retry of its own: an outage needs no further word. */
export function withRetry<T>(asking: () => T): T {
  besideRetry = true
  try {
    return asking()
  } finally {
    besideRetry = false
  }
}

export const isBesideRetry = () => besideRetry

/** An answer that cannot be read, as its fields are missing, is as good as none. */
export async function readable<T>(asking: () => Promise<T>): Promise<T | undefined> {
  try {
    return await asking()
  } catch (error) {
    console.error(error)
    return undefined
  }
}
