/*
 * Checks which toast follows a press on the share button, for each mix of picture and clipboard
 * working or failing. The two native steps are mocked, and a fake show function records the
 * messages.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { MarketingIdea } from '@/lib/perfil/marketing/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { ToastContext } from '@/lib/toast/useToast';

import { PostImage } from './PostImage';

let mockShare: () => Promise<boolean>;
let mockCopy: () => Promise<boolean>;
// Jest hoists these calls above the imports and allows outside variables only if their names begin
// with mock. The inner arrows read them when called, so each case can assign its own pair.
jest.mock('@/lib/perfil/marketing/sharePostImage', () => ({ sharePostImage: () => mockShare() }));
jest.mock('@/native/clipboard', () => ({ copyText: () => mockCopy() }));

const works = async () => true;
const fails = () => Promise.reject(new Error('closed'));
const idea: MarketingIdea = {
  id: 'dica',
  title: 'Dica',
  why: '',
  format: 'Post',
  caption: 'Oi',
  hashtags: ['#oi'],
};

test.each([
  ['both work', works, works, ['Legenda copiada: cole no post.']],
  ['no picture', fails, works, ['Não deu para gerar a imagem aqui; a legenda foi copiada.']],
  ['no clipboard', works, fails, []],
  ['neither', fails, fails, ['Não deu para gerar a imagem aqui.']],
])('only a text that was copied is said to be: %s', async (_, share, copy, told) => {
  [mockShare, mockCopy] = [share, copy];
  const show = jest.fn();
  render(
    <ThemeProvider>
      <ToastContext value={{ show }}>
        <PostImage idea={idea} brand="Ana" />
      </ToastContext>
    </ThemeProvider>,
  );
  // The async act lets the awaited steps in share settle, so the toast has been recorded before it
  // is compared.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Compartilhar imagem' })));
  expect(show.mock.calls.flat()).toEqual(told);
});
