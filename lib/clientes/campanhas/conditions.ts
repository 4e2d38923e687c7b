import type { SegmentFilter } from './segments';

/** One condition of a filter, as a chip switches it. */
export type Condition = {
  [Key in keyof SegmentFilter]-?: readonly [key: Key, value: NonNullable<SegmentFilter[Key]>];
}[keyof SegmentFilter];

export const holds = (filter: SegmentFilter, [key, value]: Condition): boolean => filter[key] === value;

/** Another value of the same key takes its place. One that is switched off keeps its key, without a value. */
export const toggle = (filter: SegmentFilter, [key, value]: Condition): SegmentFilter => ({
  ...filter,
  [key]: filter[key] === value ? null : value,
});

export const sameFilter = (a: SegmentFilter, b: SegmentFilter): boolean =>
  JSON.stringify(a) === JSON.stringify(b);

export interface ConditionGroup {
  title: string;
  chips: (readonly [label: string, condition: Condition])[];
}

const days = (...counts: number[]) => counts;

/** All that the screen offers. `services` are names of the business; `money` writes amounts as the person wants them. */
export function conditionGroups(
  services: readonly string[],
  money: (amount: number) => string,
): ConditionGroup[] {
  return [
    { title: 'Já fez o serviço', chips: services.map((name) => [name, ['service', name]]) },
    {
      title: 'Última visita',
      chips: [
        ...days(30, 60, 90, 180).map((n) => [`há +${n} dias`, ['lastVisitOver', n]] as const),
        ...days(30, 90).map((n) => [`nos últimos ${n}`, ['lastVisitWithin', n]] as const),
      ],
    },
    {
      title: 'Gasto total',
      chips: [100, 300, 500, 1000].map((amount) => [`≥ ${money(amount)}`, ['minSpent', amount]]),
    },
    {
      title: 'Mais',
      chips: [
        ['Sem horário marcado', ['noUpcoming', true]],
        ['Vieram só 1 vez', ['maxVisits', 1]],
        ['Aniversário no mês', ['birthdayMonth', true]],
        ['Assinantes', ['member', 'sim']],
        ['Não assinantes', ['member', 'nao']],
        ['Com faltas', ['minNoShows', 1]],
        ['Vieram pela agenda online', ['source', 'booking']],
      ],
    },
  ];
}
