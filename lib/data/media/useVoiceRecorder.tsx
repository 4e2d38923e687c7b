/*
 * Records a voice note and gives it as a data URI with its type, size and duration. The start time
 * is the one state behind `recording`, the timer and the duration, so `start` must have succeeded
 * before `stop` gives anything.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { readFile } from '@/native/fileContent';
import { useRecorder } from '@/native/recorder';

import { dataUriBytes, normAudioMime } from './attachments';
import type { Picked } from './pick';

export interface Recording extends Picked {
  durationMs: number;
}

export interface VoiceRecorder {
  recording: boolean;
  /** How long it has been recording, in milliseconds. */
  elapsed: number;
  /** False when the person forbids the microphone. */
  start(): Promise<boolean>;
  /** Null when nothing was recorded. */
  stop(): Promise<Recording | null>;
  /** Ends without keeping anything. */
  cancel(): void;
}

export function useVoiceRecorder(): VoiceRecorder {
  const microphone = useRecorder();
  const [startedAt, setStartedAt] = useState<number | null>(null);
  const [elapsed, setElapsed] = useState(0);
  const recording = startedAt !== null;

  useEffect(() => {
    if (startedAt === null) return;
    // Computed from the start time rather than counted up, so late ticks add no error.
    const timer = setInterval(() => setElapsed(Date.now() - startedAt), 250);
    return () => clearInterval(timer);
  }, [startedAt]);

  // Clears the state first: the timer ends even if the microphone fails to stop.
  const end = () => {
    setStartedAt(null);
    return microphone.stop();
  };
  const cancel = () => void end().catch(() => undefined);
  // Whoever leaves the screen is not listened to any longer.
  const leave = useEffectEvent(() => {
    if (recording) cancel();
  });
  // The empty list makes this run at unmount only, while `leave` still sees the latest
  // `recording`.
  useEffect(() => () => leave(), []);

  return {
    recording,
    elapsed,
    cancel,
    async start() {
      if (!(await microphone.start())) return false;
      setElapsed(0);
      setStartedAt(Date.now());
      return true;
    },
    async stop() {
      if (startedAt === null) return null;
      // Taken before `end`, so that the time needed for stopping is not counted.
      const durationMs = Date.now() - startedAt;
      const uri = await end();
      if (!uri) return null;
      const { base64, type = '' } = await readFile(uri);
      const mime = normAudioMime(type);
      const data = `data:${mime};base64,${base64}`;
      return { data, mime, size: dataUriBytes(data), durationMs };
    },
  };
}
