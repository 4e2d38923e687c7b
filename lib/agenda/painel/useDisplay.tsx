import { useEffect, useState } from 'react';

import { canFullscreen, keepAwake, onFullscreenEnd, setFullscreen } from '@/native/display';

/** Keeps the screen lit while the panel is open, and lets it fill the whole of it. */
export function useDisplay() {
  const [goesDark, setGoesDark] = useState(false);
  const [isFull, setFull] = useState(false);

  useEffect(() => {
    const awake = keepAwake();
    void awake.then(({ supported }) => setGoesDark(!supported));
    const stop = onFullscreenEnd(() => setFull(false));
    return () => {
      stop();
      void awake.then(({ release }) => release());
      void setFullscreen(false);
    };
  }, []);

  return {
    /** The device does not let an app keep its screen on. */
    goesDark,
    isFull,
    toggleFull: canFullscreen()
      ? async () => {
          if (await setFullscreen(!isFull)) setFull(!isFull);
        }
      : null,
  };
}
