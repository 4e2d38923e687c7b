import {
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
  useAudioRecorder,
} from 'expo-audio';
import { useMemo } from 'react';

export interface Recorder {
  /** False when the person forbids the microphone. */
  start(): Promise<boolean>;
  /** Gives the address of the file; null when nothing was recorded. */
  stop(): Promise<string | null>;
}

/** The microphone, for as long as what asks for it is shown. */
export function useRecorder(): Recorder {
  const recorder = useAudioRecorder(RecordingPresets.HIGH_QUALITY);
  return useMemo(
    () => ({
      async start() {
        if (!(await requestRecordingPermissionsAsync()).granted) return false;
        await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
        await recorder.prepareToRecordAsync();
        recorder.record();
        return true;
      },
      async stop() {
        await recorder.stop();
        await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true });
        return recorder.uri || null;
      },
    }),
    [recorder],
  );
}
