/*
 * Checks what the card suggests once a shared picture has been read, with text recognition and the
 * user's profile replaced by fakes.
 */
import { act, render, screen } from '@testing-library/react';

import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { SharedContent } from './SharedContent';

/**
 * Set when the component calls `ocrImage`, so it can be used only after the render. Until then the
 * reading stays pending, which lets the test see the waiting text.
 */
let found: (text: string | null) => void;
jest.mock('@/native/ocr', () => ({
  ocrImage: () => new Promise((done) => (found = done)),
}));
jest.mock('@/lib/perfil/ProfileProvider', () => ({
  useProfile: () => ({ profile: { pix: { name: 'Ana Reis' } } }),
}));

// The total wins over the change given back, a Pix paid to the profile's own name counts as income
// even with a middle name added, and an unreadable picture still gives a card.
test.each([
  ['MERCADO BOM\nTOTAL R$ 57,30\nTROCO 2,70', 'R$ 57,30', 'Gasto · Produtos'],
  ['Comprovante de Pix\nR$ 80,00\nPara\nANA PAULA REIS', 'R$ 80,00', 'Entrada · Outros'],
  [null, 'Valor a conferir', 'Gasto · Outros'],
])('a picture that says %j', async (text, amount, kind) => {
  render(<SharedContent shared={{ type: 'image/jpeg', file: 'blob:x' }} />, { wrapper: ThemeProvider });
  expect(screen.getByText('Lendo o recibo…')).toBeTruthy();
  await act(async () => found(text));
  expect(screen.getByText(amount)).toBeTruthy();
  expect(screen.getByText(kind)).toBeTruthy();
  expect(screen.queryByText('Lendo o recibo…')).toBeNull();
});
