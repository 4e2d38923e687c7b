/*
 * Plays one recording behind a button, with a progress bar and a time beside it. The first press
 * loads the data and opens a player, which is kept in a ref for later presses. The player reports
 * through setState, and that state drives the icon, the bar and the time. Unmounting closes the
 * player.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { Ico, Press, Row, T } from '@/components/ui';
import { fmtDuration } from '@/lib/data/media/attachments';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { openPlayer, type Player, type Playing } from '@/native/player';

type Props = {
  /** Gives the recording as a data URI. Asked for at the first press: a list may hold many. */
  load: () => Promise<string | null>;
  /** The words after "Ouvir" and "Pausar". */
  label: string;
  durationMs?: number | null;
  onFailure: () => void;
};

export function AudioPlay({ load, label, durationMs, onFailure }: Props) {
  const { c } = useTheme();
  const player = useRef<Player | null>(null);
  const [{ playing, time, length }, setState] = useState<Playing>({ playing: false, time: 0, length: 0 });
  // A browser does not know how long its own recordings are.
  const total = length || (durationMs ?? 0) / 1000;
  // Both are in seconds: with length 0, durationMs 8000 and time 2, total is 8 and progress 0.25.
  // The cap keeps the bar inside its track if time runs past total.
  const progress = total > 0 ? Math.min(1, time / total) : 0;

  const gone = useRef(false);
  useEffect(() => {
    // React may run the cleanup and then the effect again on one instance, as StrictMode does;
    // without this reset every later load would be dropped.
    gone.current = false;
    return () => {
      gone.current = true;
      player.current?.close();
    };
  }, []);

  const press = async () => {
    if (playing) return player.current?.pause();
    if (!player.current) {
      const data = await load().catch(() => null);
      // Unmounting during the load has already run the cleanup, so a player opened now would never
      // be closed.
      if (gone.current) return;
      if (!data) return onFailure();
      // Two quick presses can both be loading at once; the second then reuses the player that the
      // first opened.
      player.current ??= openPlayer(data, setState);
    }
    player.current.play();
  };

  return (
    <Row gap={12} style={{ flexWrap: 'nowrap' }}>
      <Press
        label={`${playing ? 'Pausar' : 'Ouvir'} ${label}`}
        onPress={() => void press()}
        style={{
          width: 44,
          height: 44,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 22,
          backgroundColor: c.accent,
        }}
      >
        <Ico name={playing ? 'pause' : 'play'} size={20} color={c.onAccent} />
      </Press>
      <View style={{ flex: 1, height: 4, borderRadius: 2, backgroundColor: c.surface2 }}>
        <View
          style={{ width: `${100 * progress}%`, height: 4, borderRadius: 2, backgroundColor: c.accentInk }}
        />
      </View>
      <T size={13} tone="muted" style={{ fontVariant: ['tabular-nums'] }}>
        {fmtDuration(1000 * (playing || progress > 0 ? time : total))}
      </T>
    </Row>
  );
}
