// What the app says by itself at a moment, place by place.
import type { App } from '../app';
import { at } from '../clock';

import { GOAL, OPENING, SERVICES, type Known } from './hairdresser';

export interface Said {
  said: { where: string; text: string }[];
  figures: Figures;
}

/** Of the month until then. */
export interface Figures {
  earned: number;
  groceries: number;
  left: number;
}

export async function speaker(app: App): Promise<(known: Known, now: string) => Promise<Said>> {
  const { lifeOf } = await app('lib/life/lifeOf');
  const { spendRoom } = await app('lib/life/spendRoom');
  const { householdSummary, servicesSummary } = await app('lib/home/areaSummary');
  const { insights } = await app('lib/negocio/insights/insights');
  const { monthForecast } = await app('lib/negocio/monthForecast');
  const { liveEntries } = await app('lib/negocio/dinheiro/liveEntries');
  const { planOfMonth } = await app('lib/escola/planOfMonth');
  const { planHeadline, planBody } = await app('lib/escola/planText');
  const { withDefaults } = await app('lib/perfil/defaults');
  const { brl } = await app('lib/format/money');
  const { hours, timeOff } = OPENING;
  const profile = withDefaults({
    ...{ name: 'Studio Lia', profession: 'Cabeleireira', services: SERVICES, monthlyGoal: GOAL },
    ...{ booking: { hours, step: 30, enabled: true, slug: 'lia' }, timeOff },
  });

  return async (known, now) => {
    at(`${known.today}T${now}`);
    const month = known.today.slice(0, 7);
    const records = { ...known, txs: liveEntries(known.txs, known), profile };
    const life = await lifeOf(records, now, async () => undefined);
    const { plan } = planOfMonth(month, 20, { ...records, mei: true });
    const cards = insights({ ...records, ...OPENING, appts: known.appointments, services: SERVICES });
    const room = spendRoom(life.numbers);
    const summaries = [householdSummary(life, brl), servicesSummary(life, brl)];
    const told: [where: string, texts: string[]][] = [
      ['Hoje na sua vida', life.today.flatMap(({ title, text }: any) => [title, text])],
      ['Dá para gastar', [`${room.label} ${brl(room.value)}`, room.line]],
      ['Saúde financeira', [...life.health.parts.map(({ detail }: any) => detail), ...life.health.tips]],
      ['Assistente', life.answers.map(({ q, a }: any) => `${q} ${a}`)],
      ['Insights', cards.flatMap(({ title, text }: any) => [title, text])],
      ['Tudo', summaries.flatMap(({ big, lines }) => [big, ...lines])],
      ['Aprender', [planHeadline(plan, brl), planBody(plan, brl)]],
    ];
    const groceries = known.txs.filter(
      ({ date, category }) => date.startsWith(month) && category === 'Mercado',
    );
    return {
      said: told.flatMap(([where, texts]) => texts.filter(Boolean).map((text) => ({ where, text }))),
      figures: {
        earned: monthForecast(records, month).received,
        groceries: groceries.reduce((all, { amount }) => all + amount, 0),
        left: plan.leftover,
      },
    };
  };
}
