import { createAudioPlayer } from 'expo-audio';

export interface Playing {
  playing: boolean;
  /** In seconds. The length is 0 as long as the device does not know it. */
  time: number;
  length: number;
}

export interface Player {
  /** From where it was paused; from the start when it had come to its end. */
  play(): void;
  pause(): void;
  close(): void;
}

let last: Player | null = null;

/** Plays a recording, given as a data URI. One at a time: another one that plays is paused. */
export function openPlayer(uri: string, onChange: (state: Playing) => void): Player {
  const sound = createAudioPlayer(uri, { updateInterval: 250 });
  let ended = false;
  sound.addListener('playbackStatusUpdate', ({ playing, currentTime, duration, didJustFinish }) => {
    ended = didJustFinish || (duration > 0 && currentTime > duration - 0.1);
    onChange({ playing: playing && !didJustFinish, time: currentTime, length: duration });
  });
  const player: Player = {
    play() {
      if (last !== player) last?.pause();
      last = player;
      if (ended) void sound.seekTo(0).then(() => sound.play());
      else sound.play();
    },
    pause: () => sound.pause(),
    close() {
      if (last === player) last = null;
      sound.remove();
    },
  };
  return player;
}
