/*
 * Plays a bar code reader against `PhoneRoom` on fake timers. Texts that grow quickly and end in
 * Enter have to come out as one scan and leave the field as it was, while slow typing stays in the
 * field. After a blur the hidden input must have the focus and pass codes on as well.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { TextInput } from 'react-native';

import { Field } from '@/components/ui';
import { onScan } from '@/lib/loja/scanBus';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { PhoneRoom } from './ReaderRoom';

// What a phone knows.
const currentlyFocusedInput = () => (document.activeElement instanceof HTMLInputElement ? {} : null);
// `PhoneRoom` asks this before it gives its ear the focus. Answered from the DOM, it keeps the ear
// from taking the focus away from a field in use.
Object.assign(TextInput.State, { currentlyFocusedInput });
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

function Till() {
  const [discount, setDiscount] = useState('7');
  return (
    <ThemeProvider>
      <PhoneRoom>
        <Field label="Desconto" value={discount} onChangeText={setDiscount} />
      </PhoneRoom>
    </ThemeProvider>
  );
}

/** The phone tells a field of its text after each key, and then of Enter. */
function type(field: HTMLInputElement, texts: string[], pause = 30) {
  // Lets a second pass, so that these keys do not seem to follow closely on those of the call
  // before.
  act(() => void jest.advanceTimersByTime(1000));
  for (const value of texts) {
    fireEvent.change(field, { target: { value } });
    act(() => void jest.advanceTimersByTime(pause));
  }
  fireEvent.keyDown(field, { key: 'Enter' });
}

/**
 * A change event brings the whole text, not the key: grown('7', '12') gives '71' and then '712'.
 */
const grown = (before: string, text: string) =>
  [...text].map((_, place) => before + text.slice(0, place + 1));

test('on a phone each field of the till passes on what a reader types, and an unseen one hears the rest', async () => {
  const read = jest.fn();
  onScan(read);
  render(<Till />);
  const discount = await screen.findByLabelText<HTMLInputElement>('Desconto');
  // Only now, because `findByLabelText` above waits in real time.
  jest.useFakeTimers();
  act(() => discount.focus());
  type(discount, grown('7', '78936683'));
  expect([discount.value, read.mock.calls]).toEqual(['7', [['78936683']]]);
  type(discount, grown('', '7891000315507')); // in place of what was selected
  expect([discount.value, read.mock.calls[1]]).toEqual(['7', ['7891000315507']]);
  // At 120 ms a key instead of 30 this is a person: the text stays, and the number of scans is
  // still 2.
  type(discount, grown('', '150000'), 120);
  expect([discount.value, read.mock.calls.length]).toEqual(['150000', 2]);

  act(() => discount.blur());
  // The ear takes the focus 100 ms after the blur, not at once.
  act(() => void jest.advanceTimersByTime(100));
  const ear = document.activeElement as HTMLInputElement;
  expect(ear.tagName).toBe('INPUT');
  type(ear, grown('', '78936683'));
  expect([ear.value, read.mock.calls[2]]).toEqual(['', ['78936683']]);
});
