/** What browsers have for this, some under a name of their own, others not at all. */
interface Recognizer {
  lang: string;
  onresult: ((event: { results: { transcript: string }[][] }) => void) | null;
  onerror: ((event: { error: string }) => void) | null;
  onend: (() => void) | null;
  start(): void;
  abort(): void;
}
type Browser = Partial<Record<'SpeechRecognition' | 'webkitSpeechRecognition', new () => Recognizer>>;

let current: Recognizer | null = null;

const recognizerOf = ({ SpeechRecognition, webkitSpeechRecognition }: Browser) =>
  SpeechRecognition ?? webkitSpeechRecognition;

/** Can this device turn speech into text? */
export const speechAvailable = (): boolean => recognizerOf(window as Browser) !== undefined;

/** The numbers by which Android calls the same troubles. */
const CODES: Record<string, number> = {
  'not-allowed': 9,
  'service-not-allowed': 9,
  'no-speech': 7,
  network: 2,
  'language-not-supported': 13,
};

/**
 * Hears one sentence in Portuguese, until the person falls silent; empty when nothing was said. Fails with an error
 * that has a number of Android's `SpeechRecognizer` as its message. The browser asks for the microphone by itself.
 */
export function listen(): Promise<string> {
  return new Promise((resolve, reject) => {
    const Recognizer = recognizerOf(window as Browser);
    if (!Recognizer) throw new Error();
    const recognizer = (current = new Recognizer());
    let heard = '';
    recognizer.lang = 'pt-BR';
    recognizer.onresult = ({ results }) => (heard = results[0]?.[0]?.transcript ?? '');
    recognizer.onerror = ({ error }) => {
      if (error !== 'aborted') reject(new Error(String(CODES[error] ?? 0)));
    };
    // Comes after an error too.
    recognizer.onend = () => resolve(heard);
    recognizer.start();
  });
}

export function stopListening(): void {
  current?.abort();
}
