/*
 * Drives the rules panel as a user would, through its labels and buttons, to check that editing a
 * paused rule does not switch it on again.
 */
import { fireEvent, screen } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';
import { rules } from '@/lib/pessoal/automacoes/stores';

import { RulesPanel } from './RulesPanel';

/**
 * Draws nothing until the rules store is ready, so the test does not press buttons on a panel that
 * is still loading.
 */
const Ready = () => rules.use().ready && <RulesPanel />;

test('a rule that is paused stays so when its word is changed', async () => {
  const { press } = await openScreen(<Ready />);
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
  // One pattern checks both halves: the new word was saved, and the row still says "Pausada".
  expect(screen.getByRole('button', { name: /^Contém “Táxi” → Transporte.*Pausada/ })).toBeTruthy();
});
