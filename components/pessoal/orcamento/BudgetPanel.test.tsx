/*
 * Checks that the id of a limit follows from its category: the same category is given a limit on
 * two separately opened screens, and the ids must match.
 */
import { cleanup, fireEvent, screen } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';
import { budgets } from '@/lib/pessoal/stores';

import { BudgetPanel } from './BudgetPanel';

/**
 * Puts the id of each limit in a `title`, where the test can read it beside the amount.
 */
function Limits() {
  const { ready, items } = budgets.use();
  return (
    ready && (
      <>
        <BudgetPanel onClose={() => undefined} />
        {items.map(({ id, amount }) => (
          <p key={id} title={id}>{`limite ${amount}`}</p>
        ))}
      </>
    )
  );
}

/** What a phone of its own keeps of a limit. */
async function limitOf(amount: string) {
  const { press } = await openScreen(<Limits />);
  await press('Lazer');
  fireEvent.change(screen.getByLabelText('Limite por mês (R$)'), { target: { value: amount } });
  await press('Salvar limite');
  const { title } = screen.getByText(`limite ${amount}`);
  // Takes the first screen away, so that the second run finds only its own fields.
  cleanup();
  return title;
}

test('two phones that set a limit for the same category have one, which they can join', async () => {
  // The amounts differ on purpose: an id that depended on them would fail here.
  expect(await limitOf('200')).toBe(await limitOf('300'));
});
