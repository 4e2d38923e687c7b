import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';

import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ServicesEditor } from './ServicesEditor';

test('a screen that is left keeps the service being typed, and no empty one', async () => {
  const keep = createRef<() => void>();
  let kept: Service[] = [];
  function Kept() {
    kept = useProfile().profile.services;
    return null;
  }
  const { settle } = await act(async () =>
    openApp(
      await memoryFile(),
      <ThemeProvider>
        <ProfileProvider>
          <ServicesEditor keep={keep} />
          <Kept />
        </ProfileProvider>
      </ThemeProvider>,
    ),
  );
  await settle();
  const leave = () => act(async () => keep.current?.());

  await leave();
  await act(async () => void fireEvent.click(screen.getByText('Adicionar serviço')));
  await leave();
  expect(kept).toEqual([]);
  fireEvent.change(screen.getByLabelText('Nome do serviço'), { target: { value: 'Ensaio' } });
  fireEvent.change(screen.getByLabelText('Preço padrão (R$)'), { target: { value: '350' } });
  await leave();
  expect(kept).toMatchObject([{ name: 'Ensaio', price: 350 }]);
});
