/*
 * Runs the whole form page against a faked backend and checks how required questions are marked
 * and how a refused form leads the client to the open one.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import type { PublicForm } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import FormPage from './FormPage';

/**
 * No question here says that it is required, yet the page is expected to mark the second one.
 */
const INTAKE: PublicForm = {
  professional: 'Studio Ana',
  profession: '',
  client: 'Bia',
  form: null,
  title: null,
  questions: [
    { id: 'allergy', label: 'Tem alergia?', type: 'texto' },
    { id: 'pregnant', label: 'Está grávida?', type: 'simnao' },
  ],
  signature: false,
  done: false,
};

test('what the intake needs is marked, and each refusal leads to the first question left open', async () => {
  const seen: string[] = [];
  HTMLElement.prototype.scrollIntoView = function (this: HTMLElement) {
    seen.push(this.textContent);
  };
  global.fetch = jest.fn(async () => ({ ok: true, json: async () => INTAKE })) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <FormPage id="abc" query={{}} />
    </ThemeProvider>,
  );
  const send = await screen.findByRole('button', { name: 'Enviar respostas' });
  expect(screen.getByText('Tem alergia?')).toBeTruthy();
  expect(screen.getByText('Está grávida? *')).toBeTruthy();
  fireEvent.click(send);
  fireEvent.click(send);
  // textContent joins label, both choices and error without spaces. The second click changes no
  // answer and must still scroll again.
  const refused = 'Está grávida? *SimNãoResponda: Está grávida?';
  expect(seen).toEqual([refused, refused]);
});
