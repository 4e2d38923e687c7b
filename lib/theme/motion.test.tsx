/*
 * Runs the count-up hook on fake timers and plays the system's part by calling the listener that
 * the module registers while it loads. The reduced flag is module state, so the second test leaves
 * it set and has to stay last.
 */
import { act, renderHook } from '@testing-library/react';
import { AccessibilityInfo } from 'react-native';

const subscribe = jest.spyOn(AccessibilityInfo, 'addEventListener');
// Loaded after the line above, because the module asks the system as soon as it is there.
const { useCountUp } = jest.requireActual<typeof import('./motion')>('./motion');
const tellReduced = subscribe.mock.calls[0]![1] as unknown as (reduced: boolean) => void;

const counter = (value: number) =>
  renderHook((props: { value: number }) => useCountUp(props.value), { initialProps: { value } });
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a number runs to its value, and on to the next from where it was going', () => {
  const { result, rerender } = counter(100);
  expect(result.current).toBe(0);
  pass(100);
  expect(result.current).toBeGreaterThan(0);
  expect(result.current).toBeLessThan(100);

  // The effect's cleanup moves the start to 100 although only about 37 was on show, so the next
  // frame already lies above 100.
  rerender({ value: 200 });
  pass(20);
  expect(result.current).toBeGreaterThanOrEqual(100);
  pass(800);
  expect(result.current).toBe(200);
});

test('with less motion a number stands at once, also when that is asked for on the way', () => {
  const { result } = counter(100);
  pass(100);
  act(() => tellReduced(true));
  expect(result.current).toBe(100);
  // The flag is still set, so a fresh hook gives 7 without waiting for a frame.
  expect(counter(7).result.current).toBe(7);
});
