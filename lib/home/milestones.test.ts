/*
 * Checks which first-time milestones a person's records give, and how the end of the first set-up
 * is written as one short string.
 */
import { onboardingDetail, reachedMilestones } from './milestones';

test('only what is the person’s own counts as a first time', () => {
  const example = { sample: true };
  const typed = { id: 'a' };
  const imported = { id: 'b', importId: 'x' };
  expect(reachedMilestones([example], [], [{ id: 'demo-1' }])).toEqual([]);
  // `{}` has no sample mark and so counts as the person's own, while the lone sample appointment
  // adds nothing.
  expect(reachedMilestones([example, {}], [example], [imported])).toEqual([
    'primeiro_cliente',
    'primeiro_extrato',
  ]);
  expect(reachedMilestones([], [{}], [typed])).toEqual(['primeiro_agendamento', 'primeiro_lancamento']);
});

test.each([
  [['servicos', 'loja'], 'Salão', 'areas=loja+servicos;prof=salao'],
  [[], undefined, 'areas=nenhuma;prof=outro'],
] as const)('how the first set-up ended: %j, %s', (areas, kind, detail) =>
  expect(onboardingDetail(areas, kind)).toBe(detail),
);
