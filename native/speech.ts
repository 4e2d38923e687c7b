import * as Speech from 'expo-speech';

import { brazilianVoice } from './brazilianVoice';

let latest = 0;

/** Reads a text aloud, in place of what is being read. */
export async function speak(text: string): Promise<void> {
  const turn = (latest += 1);
  const [voice] = await Promise.all([brazilianVoice(), stop()]);
  // Pressed again while the phone fell silent: only the last text is read.
  if (turn === latest) Speech.speak(text, { ...voice, rate: 0.95 });
}

export function stopSpeak(): void {
  latest += 1;
  void stop();
}

/** A phone that can't speak has nothing to stop. */
const stop = (): Promise<void> => Speech.stop().catch(() => {});
