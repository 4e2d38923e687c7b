/*
 * Joins the household's parts with those of the business into one score, a level and at most three
 * tips. The household is judged here from its numbers, while the business comes already judged and
 * only gets its links, area and key.
 */
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { Link } from '@/lib/home/address';

import { householdHealth } from './householdHealth';
import { lifeNumbers } from './lifeNumbers';
import type { BusinessPartKey, HealthPart, LifeHealth, LifeInput } from './records';
import { levelOf, meanScore } from './scores';

const MOST_TIPS = 3;

/**
 * Typed by key, so a new business part does not compile until it has a link.
 */
const HREF: Record<BusinessPartKey, Link> = {
  faturamento: '/insights',
  velmora: '/velmoras',
  faltas: '/agenda',
  meta: '/insights',
};

/** How the money stands, from what is there to judge by. */
export function lifeHealth(input: LifeInput): LifeHealth {
  const { flowMin, business } = input;
  const health = business ? input.health : null;
  const household = householdHealth(input, lifeNumbers(input));
  const casa = household.map(({ part }) => part);
  // The prefix keeps business keys apart from the household's in the joined list.
  const negocio = (health?.parts ?? []).map(({ key, ...part }): HealthPart => ({
    ...part,
    key: `negocio-${key}`,
    href: HREF[key],
    area: 'negocio',
  }));
  const parts = [...casa, ...negocio];
  const score = meanScore(parts);

  const lowCash =
    flowMin &&
    `${business ? 'O caixa do negócio' : 'Seu saldo'} pode ficar em ${brl(flowMin.balance)} em ${fmtShort(flowMin.date)}.`;
  // Drops the null, false and undefined of parts without advice; low cash stays first.
  const tips = [lowCash, ...household.map(({ tip }) => tip)].filter((tip) => typeof tip === 'string');
  // Two alerts fit only beside a single household tip.
  const alerts = (health?.alerts ?? []).slice(0, 2);
  return {
    score,
    level: score === null ? null : levelOf(score),
    parts: parts.sort((a, b) => a.score - b.score),
    // The business has a word in it whenever something is wrong there.
    tips: [...tips.slice(0, alerts.length > 0 ? MOST_TIPS - 1 : MOST_TIPS), ...alerts].slice(0, MOST_TIPS),
    casa: meanScore(casa),
    negocio: meanScore(negocio),
  };
}
