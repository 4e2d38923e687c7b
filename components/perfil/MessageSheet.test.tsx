/*
 * Checks what happens to an edited message when its request changes, and what is handed to
 * WhatsApp when it is sent. The sheet is rendered inside real theme and safe-area providers, while
 * window.open is replaced so that the address can be read.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { MessageSheet } from './MessageSheet';

/**
 * Given measures let SafeAreaProvider draw its children at once; in a test no native layout would
 * report any.
 */
const WHOLE_SCREEN = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

test('a link that comes while the message is changed is added alone', async () => {
  // Title and phone are the same in both renders, so the key of the message does too, and what was
  // typed survives the rerender.
  const sheet = (text: string) => (
    <SafeAreaProvider initialMetrics={WHOLE_SCREEN}>
      <ThemeProvider>
        <MessageSheet req={{ title: 'Confirmação', name: 'Bia', phone: '', text }} onClose={jest.fn()} />
      </ThemeProvider>
    </SafeAreaProvider>
  );
  const { rerender } = render(sheet('Oi Bia! Até amanhã.'));
  await act(() => keyValue.ready);
  fireEvent.change(screen.getByDisplayValue('Oi Bia! Até amanhã.'), { target: { value: 'Até, Bia!' } });
  // 'Oi Bia!' and 'Até amanhã.' were in the first text, so only the sentence with the link is new.
  // It goes on a line of its own below the typed words.
  rerender(sheet('Oi Bia! Confirme aqui: https://x/c/t Até amanhã.'));
  expect(screen.getByLabelText<HTMLTextAreaElement>('Mensagem (pode editar)').value).toBe(
    'Até, Bia!\nConfirme aqui: https://x/c/t',
  );
});

test('WhatsApp opens with exactly the text that was reviewed', async () => {
  const open = jest.spyOn(window, 'open').mockReturnValue(null);
  const sent: string[] = [];
  const onClose = jest.fn();
  const request = { title: 'Cobrança', name: 'Bia', phone: '(71) 99999-1234', text: 'Oi Bia' };
  render(
    <SafeAreaProvider initialMetrics={WHOLE_SCREEN}>
      <ThemeProvider>
        <MessageSheet req={{ ...request, onSent: (text) => void sent.push(text) }} onClose={onClose} />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  await act(() => keyValue.ready);

  // An ampersand, plus, hash or percent sign left unencoded would cut or change the text in a
  // query string, so each is tried here along with an emoji and a line break.
  const reviewed = 'Oi Bia! 💖 São R$ 80,00 & “combinado”?\nPix: 00020126+5#%=';
  fireEvent.change(screen.getByDisplayValue('Oi Bia'), { target: { value: reviewed } });
  fireEvent.click(screen.getByRole('button', { name: 'Abrir WhatsApp' }));

  // URL decodes the parameters again, so they compare with the plain text. The phone loses its
  // punctuation and gains 55 in front.
  const { hostname, searchParams } = new URL(String(open.mock.calls[0]?.[0]));
  expect([hostname, ...searchParams]).toEqual([
    'api.whatsapp.com',
    ['phone', '5571999991234'],
    ['text', reviewed],
  ]);
  expect(sent).toEqual([reviewed]);
  expect(onClose).toHaveBeenCalled();
});
