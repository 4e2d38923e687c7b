// Counts the days of each false alarm; `days.mjs` starts it.
import { parseArgs } from 'node:util';

import { app } from '../app';
import { dayPlus, type Day } from '../records';

import { BUDGET, GOAL, hairdresser, isOpen, type Known } from './hairdresser';
import { speaker, type Figures, type Said } from './said';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { seed: { type: 'string', default: '3' }, since: { type: 'string', default: '2026-01-06' } },
});

const [FIRST, LAST] = ['2027-01-01', '2027-12-31'];
const TIMES = ['07:30', '13:00', '21:00'];

interface Moment extends Said {
  day: Day;
  known: Known;
  /** How the month ends, and how the last one did. */
  end: Figures;
  before: Figures;
}

/** What is told, and when it is no alarm at all. Where nothing says so, it never comes true in this life. */
const ALARMS: [what: string, told: RegExp, isFalse?: (moment: Moment) => boolean][] = [
  ['money is short for the bills; all are paid in time', /^Faltam R\$.* para as contas do mês/],
  ['the balance may fall below zero; it never does', /^Saldo pode ficar negativo/],
  ['clients have gone; as many come as ever', /cliente\(s\) sumiram/],
  [
    'tomorrow is still free; it is a day off',
    /^Amanhã ainda está livre/,
    ({ day }) => !isOpen(dayPlus(day, 1)),
  ],
  [
    'less comes in than last month; at its end it is no tenth less',
    /Faturamento (caiu|\d+% abaixo)/,
    ({ end, before }) => end.earned > 0.9 * before.earned,
  ],
  [
    'the goal of the month is far; nine tenths of it are reached',
    /Previsão em \d+% da meta/,
    ({ end }) => end.earned >= 0.9 * GOAL,
  ],
  [
    'groceries will pass their budget; they stay within it',
    /^Mercado: no ritmo atual/,
    ({ end }) => end.groceries <= BUDGET,
  ],
  [
    'no visits "hoje", after a day of work',
    /^0 atendimentos hoje/,
    ({ day, known }) => known.appointments.some(({ date, status }) => date === day && status === 'Realizado'),
  ],
  [
    'nothing is left of the month; at its end there is',
    /^Este mês (saiu mais|não sobrou)/,
    ({ end }) => end.left > 0,
  ],
];

async function main(): Promise<void> {
  const knownAt = hairdresser({ from: values.since, to: dayPlus(LAST, 60), seed: Number(values.seed) });
  const saidAt = await speaker(app);
  const [onDay, time = '13:00'] = positionals;
  if (onDay) {
    const { said } = await saidAt(knownAt(onDay, time), time);
    return console.log(said.map(({ where, text }) => `${where}: ${text}`).join('\n'));
  }

  const ends = new Map<string, Promise<Figures>>();
  const endOf = (month: string) => {
    const last = dayPlus(`${dayPlus(`${month}-28`, 4).slice(0, 7)}-01`, -1);
    const end = ends.get(month) ?? saidAt(knownAt(last, '21:00'), '21:00').then(({ figures }) => figures);
    ends.set(month, end);
    return end;
  };
  const days = ALARMS.map(() => new Set<Day>());
  for (let day = FIRST; day <= LAST; day = dayPlus(day, 1)) {
    const [end, before] = [
      await endOf(day.slice(0, 7)),
      await endOf(dayPlus(`${day.slice(0, 7)}-01`, -1).slice(0, 7)),
    ];
    for (const now of TIMES) {
      const known = knownAt(day, now);
      const moment = { day, known, end, before, ...(await saidAt(known, now)) };
      ALARMS.forEach(([, told, isFalse = () => true], place) => {
        if (moment.said.some(({ text }) => told.test(text)) && isFalse(moment)) days[place]!.add(day);
      });
    }
  }
  console.log('Days of 2027 with a false alarm');
  ALARMS.forEach(([what], place) => {
    const [...on] = days[place]!;
    const some = on.slice(0, 6).map((day) => day.slice(5));
    console.log(`${String(on.length).padStart(4)}  ${what}  ${some.join(' ')}${on.length > 6 ? ' …' : ''}`);
  });
}

void main();
