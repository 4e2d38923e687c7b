/*
 * Types a quantity into a `Stepper` and checks three moments: the text stays as typed, the label
 * tells the number the parent now holds, and leaving the field shows that number again.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';

import type { Unit } from '@/lib/loja/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { Stepper } from './Stepper';

/**
 * Starts at 1, which is why the refused entries '0' and '' both end at 1.
 */
function Line({ unit }: { unit: Unit }) {
  const [qty, setQty] = useState(1);
  return (
    <ThemeProvider>
      <Stepper
        value={qty}
        unit={unit}
        valueLabel={`${qty} no carrinho`}
        lessLabel="Menos"
        moreLabel="Mais"
        onStep={(by) => setQty(qty + by)}
        onType={setQty}
      />
    </ThemeProvider>
  );
}

// Unit, typed text, label after the change, text after the blur. The dot in '2.000' groups
// thousands and is gone after the blur.
test.each<[Unit, string, string, string]>([
  ['un', '500', '500 no carrinho', '500'],
  ['un', '2.000', '2000 no carrinho', '2000'],
  ['m', '3,125', '3.125 no carrinho', '3,125'],
  ['m', '0', '1 no carrinho', '1'],
  ['un', '', '1 no carrinho', '1'],
])('a quantity in "%s" typed as "%s"', async (unit, typed, label, left) => {
  render(<Line unit={unit} />);
  await act(() => keyValue.ready);
  const field = screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.change(field, { target: { value: typed } });
  expect(field.value).toBe(typed);
  screen.getByLabelText(label);
  fireEvent.blur(field);
  expect(field.value).toBe(left);
});
