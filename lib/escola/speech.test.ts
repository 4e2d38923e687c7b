/*
 * Checks which texts reach the mocked `expo-speech` when calls to `speak` overlap.
 */
import * as Speech from 'expo-speech';

import { speak, stopSpeak } from '@/native/speech';

jest.mock('expo-speech', () => ({ speak: jest.fn(), stop: jest.fn(() => Promise.resolve()) }));

test('of two texts in quick succession only the last is read, and none after a stop', async () => {
  await Promise.all([speak('um'), speak('dois')]);
  // Not awaited yet: the stop has to come while this text is still pending.
  const third = speak('três');
  stopSpeak();
  await third;
  expect(jest.mocked(Speech.speak).mock.calls).toEqual([['dois', { language: 'pt-BR', rate: 0.95 }]]);
});
