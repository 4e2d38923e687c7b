import { fireEvent, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { openVisits } from '@/components/agenda/testing/openVisits';
import { rules } from '@/lib/pessoal/automacoes/stores';

import { RulesPanel } from './RulesPanel';

const Ready = () => rules.use().ready && <RulesPanel />;

test('a rule that is paused stays so when its word is changed', async () => {
  const { press } = await openVisits(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Ready />
    </SafeAreaInsetsContext>,
    jest.fn(),
  );
  const type = (text: string) =>
    fireEvent.change(screen.getByLabelText('Se a descrição contém'), { target: { value: text } });
  await press('Nova regra');
  type('Uber');
  await press('Salvar regra');
  fireEvent.click(screen.getByText('Contém “Uber” → Transporte'));
  await press('Pausar');
  fireEvent.click(screen.getByText('Contém “Uber” → Transporte'));
  type('Táxi');
  await press('Salvar regra');
  expect(screen.getByRole('button', { name: /^Contém “Táxi” → Transporte.*Pausada/ })).toBeTruthy();
});
