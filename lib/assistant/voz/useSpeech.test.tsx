/*
 * Runs `useSpeech` against a fake recogniser placed on `window`, with no microphone. Starting a
 * turn stores the instance in `Recognizer.last`, through which the helpers fire the callbacks a
 * browser would. A turn is over once `onend` has fired, so each one is finished with `ends()`
 * before the hook's state is read.
 */
import { act, renderHook } from '@testing-library/react';

import { useSpeech } from './useSpeech';

/** A browser's recogniser, which hears what the test says. */
class Recognizer {
  static last: Recognizer;
  onresult?: (event: object) => void;
  onerror?: (event: object) => void;
  onend?: () => void;
  start = () => void (Recognizer.last = this);
  abort = jest.fn();
}
const hears = (transcript: string) => Recognizer.last.onresult?.({ results: [[{ transcript }]] });
/**
 * The async `act` lets the promise behind the turn settle, and the state updates that follow it,
 * before the next expectation.
 */
const ends = () => act(async () => Recognizer.last.onend?.());

beforeAll(() => Object.assign(window, { webkitSpeechRecognition: Recognizer }));
afterAll(() => Object.assign(window, { webkitSpeechRecognition: undefined }));

test('each turn gives what was heard, or says what went wrong', async () => {
  const heard: string[] = [];
  const { result, unmount } = renderHook(() => useSpeech((text) => heard.push(text)));

  act(() => result.current.start());
  expect(result.current.listening).toBe(true);
  hears('agendar Lívia');
  await ends();
  expect(result.current.listening).toBe(false);

  // Silence ends the turn without calling `onText`, so `heard` keeps its one entry.
  act(() => result.current.start());
  await ends();
  expect(heard).toEqual(['agendar Lívia']);

  act(() => result.current.start());
  Recognizer.last.onerror?.({ error: 'not-allowed' });
  await ends();
  expect(result.current).toMatchObject({
    listening: false,
    err: 'Sem permissão para o microfone. Libere nas configurações ou digite.',
  });

  act(() => result.current.start());
  expect(result.current.err).toBe('');
  unmount();
  expect(Recognizer.last.abort).toHaveBeenCalled();
  // Words that arrive after unmounting must not reach `onText`.
  hears('tarde demais');
  await ends();
  expect(heard).toHaveLength(1);
});

test('a device that cannot listen says how to dictate', () => {
  // `beforeAll` doesn't run again, so the recogniser stays away from here on: a test that needs it
  // has to come earlier.
  Object.assign(window, { webkitSpeechRecognition: undefined });
  const { result } = renderHook(() => useSpeech(jest.fn()));
  act(() => result.current.start());
  expect(result.current).toMatchObject({
    available: false,
    listening: false,
    note: 'No app, toque no microfone do teclado para ditar.',
  });
});
