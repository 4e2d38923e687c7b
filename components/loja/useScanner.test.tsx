/*
 * Checks how `useScanner` tells a reader that types like a keyboard from a person. A small screen
 * with a field and a button stands in for a till, and `type` sends it keys with chosen times
 * between them. The tests then compare what the field holds with what the two mocks were called
 * with.
 */
import { act, createEvent, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';

import { Button, Field } from '@/components/ui';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { useScanner } from './useScanner';

/**
 * Jest moves `jest.mock` above the other code and lets its factory use outside variables whose
 * names begin with `mock`. The value is read at each drawing, so a test can change it.
 */
let mockFocused = true;
jest.mock('expo-router', () => ({ useRouter: () => ({}), useIsFocused: () => mockFocused }));

const read = jest.fn();
const press = jest.fn();

function Till() {
  const [discount, setDiscount] = useState('2,90');
  useScanner(read);
  return (
    <ThemeProvider>
      <Field label="Desconto" value={discount} onChangeText={setDiscount} />
      <Button label="+" onPress={press} />
    </ThemeProvider>
  );
}

/**
 * Shared by the tests and only ever increased, so that no key appears to come before an earlier
 * one.
 */
let now = 0;

/** Each key, so many milliseconds after the one before, as a browser tells of it: a field takes it in between. */
function type(place: HTMLElement, text: string, pause = 30) {
  act(() => place.focus());
  // A whole second keeps the keys of one call apart from those of the call before.
  now += 1000;
  for (const key of [...text, 'Enter']) {
    // `timeStamp` is read-only on an event, so it is defined anew on this one.
    const event = createEvent.keyDown(place, { key });
    Object.defineProperty(event, 'timeStamp', { value: (now += pause) });
    // False when a listener prevented the default, as a browser would then not put the character
    // into the field either.
    const isTaken = fireEvent(place, event);
    if (isTaken && key !== 'Enter' && place instanceof HTMLInputElement)
      fireEvent.change(place, { target: { value: place.value + key } });
    fireEvent.keyUp(place, { key });
  }
}

beforeEach(() => jest.clearAllMocks());

test('a reader is heard wherever the focus is, and changes and presses nothing', async () => {
  render(<Till />);
  const discount = await screen.findByLabelText<HTMLInputElement>('Desconto');
  type(discount, '7891000315507');
  expect(discount.value).toBe('2,90');
  // The focus is on a button here, where the closing Enter must not count as a press.
  type(screen.getByRole('button', { name: '+' }), '78936683');
  expect([read.mock.calls, press.mock.calls]).toEqual([[['7891000315507'], ['78936683']], []]);
});

test('what a person types stays where it is typed, and so does a code while another screen is in front', async () => {
  const { rerender } = render(<Till />);
  const discount = await screen.findByLabelText<HTMLInputElement>('Desconto');
  // At 120 milliseconds between keys this passes for a person, against 30 for the reader.
  type(discount, '123456', 120);
  mockFocused = false;
  // Draws again, so that the hook notices the changed focus.
  rerender(<Till />);
  type(discount, '78936683');
  // The first value "2,90", then "123456", then "78936683": both texts went into the field.
  expect(discount.value).toBe('2,9012345678936683');
  expect(read).not.toHaveBeenCalled();
});
