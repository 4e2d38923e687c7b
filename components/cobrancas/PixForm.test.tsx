/*
 * Walks through the life of a Pix key in the form: refused while empty, previewed once complete,
 * saved, read again after a new mount, and removed. The account lives in memory and is shared by
 * both mounts, so the second one shows what was really stored. The code on the screen is parsed
 * back to compare its contents with the saved fields.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { parsePix } from '@/lib/cobrancas/parsePix';
import { AccountContext } from '@/lib/data/account';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { PixForm } from './PixForm';

const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const valueOf = (label: string) => screen.getByLabelText<HTMLInputElement>(label).value;

test('a key is checked, shown as a code and kept as the code carries it', async () => {
  const account = await openAccount('ana', await memoryFile());
  const open = async () => {
    const view = render(
      <ThemeProvider>
        <AccountContext value={account}>
          <ProfileProvider>
            <PixForm />
          </ProfileProvider>
        </AccountContext>
      </ThemeProvider>,
    );
    // Lets pending promises finish inside `act` before the test looks at the form.
    await act(async () => undefined);
    return view;
  };
  const first = await open();
  press('Chave aleatória');
  press('Salvar Pix');
  screen.getByText('Chave aleatória inválido. Confira e tente de novo.');
  screen.getByText('Informe o nome do recebedor (como no banco).');
  screen.getByText('Informe a cidade.');

  // Choosing another type also clears the errors of the failed save.
  press('CPF');
  expect(screen.queryByText('Informe a cidade.')).toBeNull();
  type('Chave (CPF)', '529.982.247-25');
  screen.getByText('Será usada como: 52998224725');
  // The code waits for the whole form: a good key without a city gives none yet.
  expect(screen.queryByLabelText('QR Code Pix')).toBeNull();
  type('Nome do recebedor', 'Estética Ação & Cia');
  type('Cidade', 'São José dos Campos');
  screen.getByLabelText('QR Code Pix');
  // Accents and the "&" are gone, and the city is cut to 15 characters: "São José dos Campos" ends
  // as "Sao Jose dos Ca".
  expect(parsePix(screen.getByText(/^000201/).textContent!)).toEqual({
    key: '52998224725',
    description: null,
    name: 'Estetica Acao Cia',
    city: 'Sao Jose dos Ca',
    amount: null,
    txid: null,
    valid: true,
  });

  press('Salvar Pix');
  await act(async () => undefined);
  first.unmount();
  await open();
  // The fields now hold the stored form, not the text as it was typed.
  expect(['Chave (CPF)', 'Nome do recebedor', 'Cidade'].map(valueOf)).toEqual([
    '52998224725',
    'Estetica Acao Cia',
    'Sao Jose dos Ca',
  ]);
  press('Remover Pix');
  // Removing empties the key at once, and the button to remove goes with it.
  expect(valueOf('Chave (CPF)')).toBe('');
  expect(screen.queryByText('Remover Pix')).toBeNull();
});
