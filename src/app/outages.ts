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
