import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import { AccountContext, type Account } from '@/lib/data/account';
import { createClock } from '@/lib/data/clock';
import { memoryKeys } from '@/lib/data/testing/account';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
import { readProfile } from '@/lib/perfil/profileStore';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ServicesEditor } from './ServicesEditor';

test('a screen that is left keeps the service being typed, and no empty one', async () => {
  const account = { userId: 'ana', keys: memoryKeys(), clock: createClock() } as Account;
  const keep = createRef<() => void>();
  render(
    <ThemeProvider>
      <AccountContext value={account}>
        <ProfileProvider>
          <ServicesEditor keep={keep} />
        </ProfileProvider>
      </AccountContext>
    </ThemeProvider>,
  );
  const leave = () => act(async () => keep.current?.());
  const kept = () => readProfile(account.keys.get('profile')).services;

  await leave();
  await act(async () => void fireEvent.click(screen.getByText('Adicionar serviço')));
  await leave();
  expect(kept()).toEqual([]);
  fireEvent.change(screen.getByLabelText('Nome do serviço'), { target: { value: 'Ensaio' } });
  fireEvent.change(screen.getByLabelText('Preço padrão (R$)'), { target: { value: '350' } });
  await leave();
  expect(kept()).toMatchObject([{ name: 'Ensaio', price: 350 }]);
});
