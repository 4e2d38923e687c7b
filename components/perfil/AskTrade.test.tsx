/*
 * Turns on a business area next to AskTrade and checks that the question is absent before, and
 * that the trade picked then reaches the profile.
 */
import { screen } from '@testing-library/react';

import { AreasPanel } from '@/components/theme/AreasPanel';
import { openScreen } from '@/lib/data/testing/openScreen';
import { keyValue } from '@/native/keyValue';

import { AskTrade } from './AskTrade';

test('who takes up a business after the household is asked for the trade', async () => {
  // Written before the screen opens, so that it starts with the household area alone.
  await keyValue.set('prefs', JSON.stringify({ areas: ['pessoal'] }));
  const { press, data } = await openScreen(
    <>
      <AreasPanel />
      <AskTrade />
    </>,
  );
  expect(screen.queryByText('Qual é o seu trabalho?')).toBeNull();
  await press('Serviços');
  await press('Manicure');
  expect(data().profile.profession).toBe('Manicure');
});
