interface Recognition {
  lang: string
  continuous: boolean
  interimResults: boolean
  start(): void
  stop(): void
  onresult: (event: { resultIndex: number; results: ArrayLike<{ isFinal: boolean; 0: { transcript: string } }> }) => void
  onerror: (event: { error: string }) => void
  onend: () => void
}

const { SpeechRecognition, webkitSpeechRecognition } = globalThis as Partial<
  Record<'SpeechRecognition' | 'webkitSpeechRecognition', new () => Recognition>
>
const Recogniser = SpeechRecognition ?? webkitSpeechRecognition

/** Whether the phone supports speech recognition. */
export const canRecogniseSpeech = !!Recogniser

interface SpeechHandlers {
  /** Gets each finished phrase. */
  heard: (text: string) => void
  /** Runs when the recognition ends, with the error if there was one. */
  ended: (error?: string) => void
}

/** Recognises spoken Mandarin until the returned function is called. */
export function listen({ heard, ended }: SpeechHandlers): () => void {
  const recognition = new Recogniser!()
  let error: string | undefined
  Object.assign(recognition, { lang: 'zh-CN', continuous: true, interimResults: false })
  recognition.onresult = ({ resultIndex, results }) => {
    for (const result of Array.from(results).slice(resultIndex)) if (result.isFinal) heard(result[0].transcript)
  }
  recognition.onerror = event => (error = event.error)
  recognition.onend = () => ended(error)
  recognition.start()
  return () => recognition.stop()
}
