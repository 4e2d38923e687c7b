import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { CameraAccess, Readable, ScannerProps } from './scanner';

/** Between two looks at the picture, so that the page stays quick. */
const PAUSE = 80;
/** The bars of a boleto are too fine for the small picture that browsers give unasked. */
const VIDEO: MediaTrackConstraints = {
  facingMode: 'environment',
  width: { ideal: 1920 },
  height: { ideal: 1080 },
};

export function useCameraAccess(): CameraAccess {
  const [granted, setGranted] = useState<boolean | null>(null);
  useEffect(() => {
    isGranted().then(setGranted, () => setGranted(false));
  }, []);
  return {
    granted,
    async ask() {
      const answer = await openCamera().then(
        (camera) => (stop(camera), true),
        () => false,
      );
      setGranted(answer);
      return answer;
    },
  };
}

export function Scanner({ reads, onCode, onFailure }: ScannerProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tell = useEffectEvent(onCode);
  const fail = useEffectEvent(onFailure);

  useEffect(() => {
    const closing = new AbortController();
    const { signal } = closing;
    watch(video.current!, reads, (code) => tell(code), signal).catch(() => signal.aborted || fail());
    return () => closing.abort();
  }, [reads]);

  return <video ref={video} muted playsInline style={COVER} />;
}

const COVER = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

async function watch(
  video: HTMLVideoElement,
  reads: Readable,
  tell: (code: string) => void,
  signal: AbortSignal,
): Promise<void> {
  // It comes while the camera opens; should it not, that is told below.
  const reader = import('./codeReader');
  reader.catch(() => undefined);
  const camera = await openCamera();
  signal.addEventListener('abort', () => stop(camera));
  if (signal.aborted) return stop(camera);
  video.srcObject = camera;
  await video.play();
  const read = (await reader).codeReader(reads);
  while (!signal.aborted) {
    for (const code of await read(video)) if (!signal.aborted) tell(code);
    await new Promise((done) => setTimeout(done, PAUSE));
  }
}

/** Fails where there is no camera, or the person forbids it. */
const openCamera = async (): Promise<MediaStream> => navigator.mediaDevices.getUserMedia({ video: VIDEO });

const stop = (camera: MediaStream): void => camera.getTracks().forEach((track) => track.stop());

/** Some browsers can't tell before they ask. */
async function isGranted(): Promise<boolean> {
  return (await navigator.permissions.query({ name: 'camera' })).state === 'granted';
}
