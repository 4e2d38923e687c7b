import { useEffect, useEffectEvent, useState } from 'react';

import { isOnline } from '@/lib/data/sync/online';
import { listen, speechAvailable, stopListening } from '@/native/dictation';

import { speechErrorText } from './speechErrorText';

/** Speech in place of typing, one sentence at a time. */
export interface SpeechInput {
  available: boolean;
  listening: boolean;
  /** What went wrong the last time, in words. */
  err: string;
  start: () => void;
  /** For a device that can't listen. */
  note: string;
}

/** `onText` gets what was heard, which is never empty. */
export function useSpeech(onText: (text: string) => void): SpeechInput {
  const [listening, setListening] = useState(false);
  const [err, setErr] = useState('');
  const hear = useEffectEvent(onText);

  useEffect(() => {
    if (!listening) return undefined;
    let left = false;
    const end = (text: string, trouble: string) => {
      if (left) return;
      setListening(false);
      setErr(trouble);
      if (text) hear(text);
    };
    listen().then(
      (text) => end(text.trim(), ''),
      (error: Error) => end('', speechErrorText(error.message, isOnline())),
    );
    return () => {
      left = true;
      stopListening();
    };
  }, [listening]);

  const available = speechAvailable();
  return {
    available,
    listening,
    err,
    start() {
      setErr('');
      setListening(available);
    },
    note: available ? '' : 'No app, toque no microfone do teclado para ditar.',
  };
}
