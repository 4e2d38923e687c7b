/*
 * Checks that a chosen account keeps the way back on show, and that nothing is left once the
 * choice is empty.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { SourceChips } from './SourceChips';

test('an account chosen by the address can be left, though there is no other', async () => {
  const choose = jest.fn();
  const { rerender } = render(<SourceChips value="a" onChange={choose} />, { wrapper: ThemeProvider });
  // findByRole waits, so the button needn't be there on the first render.
  fireEvent.click(await screen.findByRole('button', { name: 'Todas as contas' }));
  expect(choose).toHaveBeenCalledWith('');
  rerender(<SourceChips value="" onChange={choose} />);
  expect(screen.queryByRole('button')).toBeNull();
});
