import { useEffect, useState } from 'react';

import { speak, stopSpeak } from '@/native/speech';

/** Reads replies aloud for who wishes it, as long as the screen is open. */
export function useVoiceReply() {
  const [on, setOn] = useState(false);
  useEffect(() => stopSpeak, []);
  const say = (text: string) => {
    if (on) void speak(text);
  };
  /** `current` is what is on the screen now. */
  const toggle = (current?: string) => {
    setOn(!on);
    if (on) stopSpeak();
    else if (current) void speak(current);
  };
  return { on, say, toggle };
}
