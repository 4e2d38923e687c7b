import { requireOptionalNativeModule } from 'expo';
import type { ExpoSpeechRecognitionModule } from 'expo-speech-recognition';

const recognizer = requireOptionalNativeModule<typeof ExpoSpeechRecognitionModule>('ExpoSpeechRecognition');

/** Can this device turn speech into text? */
export function speechAvailable(): boolean {
  try {
    return recognizer?.isRecognitionAvailable() ?? false;
  } catch {
    return false;
  }
}

/**
 * Hears one sentence in Portuguese, until the person falls silent; empty when nothing was said. Fails with an error
 * that has a number of Android's `SpeechRecognizer` as its message.
 */
export async function listen(): Promise<string> {
  if (!recognizer) throw new Error();
  if (!(await recognizer.requestPermissionsAsync()).granted) throw new Error('9');
  return new Promise((resolve, reject) => {
    let heard = '';
    const listeners = [
      recognizer.addListener('result', ({ results }) => (heard = results[0]?.transcript ?? '')),
      recognizer.addListener('error', ({ error, code = 0 }) => {
        if (error !== 'aborted') reject(new Error(String(code)));
      }),
      // Comes after an error too.
      recognizer.addListener('end', () => {
        listeners.forEach((listener) => listener.remove());
        resolve(heard);
      }),
    ];
    recognizer.start({ lang: 'pt-BR' });
  });
}

export function stopListening(): void {
  try {
    recognizer?.abort();
  } catch {
    // It wasn't listening.
  }
}
