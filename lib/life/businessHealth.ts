import { asMarked } from '@/lib/agenda/avisos/alerts';
import { isActive } from '@/lib/agenda/isActive';
import { fromDay } from '@/lib/agenda/onDay';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { addMonths, dayIn, dayOfMonth, monthOf } from '@/lib/format/months';
import { wholePct } from '@/lib/format/words';
import { worthOf } from '@/lib/negocio/dinheiro/worthOf';
import { monthTells } from '@/lib/negocio/monthTells';

import type { BusinessHealth } from './records';
import { clampScore, levelOf, meanScore } from './scores';
import { isGivenUp } from './whoToContact';

interface HealthQuery {
  /** As `useData()` gives them, in order of time. */
  appts: readonly Appointment[];
  returns: readonly ReturnInfo[];
  today: Day;
  /** Of the month, in reais; 0 for none. */
  goal: number;
  /** What the month has brought, and what it will bring; only with a goal. */
  soFar?: number;
  forecast?: number;
}

type Judged = { part: BusinessHealth['parts'][number]; alert?: string | false } | null;

/** How the services go: what came in, who stays away, how many don't turn up, and the goal of the month. */
export function businessHealth({ appts, returns, today, ...month }: HealthQuery): BusinessHealth {
  const recent = fromDay(appts, prevPeriod(today).from);
  const soFar = monthToDate(recent, today);

  const judged = [
    revenue(
      // On the first morning of a month nothing has come in yet, which is no fall.
      soFar.mtd > 0 || monthTells(today) ? soFar.delta : null,
      monthTells(today) ? monthToDate(asMarked(recent, today), addDays(today, -1)).delta : null,
    ),
    comingBack(returns),
    absences(appts, today),
    towards(month, today),
  ].filter((one) => one !== null);
  const parts = judged.map(({ part }) => ({ ...part, score: clampScore(part.score) }));
  const score = meanScore(parts) ?? 0;
  return {
    score,
    level: levelOf(score),
    parts,
    alerts: judged.map(({ alert }) => alert).filter((alert) => typeof alert === 'string'),
    ...soFar,
  };
}

/** The days of last month that this month is compared with: from its first to the same day. */
export function prevPeriod(today: Day): { from: Day; to: Day } {
  const to = addMonths(today, -1);
  return { from: `${monthOf(to)}-01`, to };
}

function monthToDate(
  appointments: readonly Appointment[],
  day: Day,
): Pick<BusinessHealth, 'mtd' | 'prevMtd' | 'delta'> {
  const before = prevPeriod(day);
  const mtd = earned(appointments, `${monthOf(day)}-01`, day);
  const prevMtd = earned(appointments, before.from, before.to);
  return { mtd, prevMtd, delta: prevMtd > 0 ? roundCents(mtd - prevMtd) / prevMtd : null };
}

const earned = (appointments: readonly Appointment[], from: Day, to: Day): number =>
  worthOf({ appointments, sales: [] }, { from, to }).total;

const FALLEN = -0.15;

/** Today has hardly begun: it alone is no fall, so `untilYesterday` must tell of one, too. */
function revenue(delta: number | null, untilYesterday: number | null): Judged {
  if (delta === null) return null;
  return {
    part: {
      key: 'faturamento',
      label: 'Faturamento',
      score: 70 + 150 * delta,
      detail: `${delta >= 0 ? '+' : ''}${wholePct(delta)}% vs mesmo período do mês passado`,
    },
    alert:
      delta <= FALLEN &&
      untilYesterday !== null &&
      untilYesterday <= FALLEN &&
      `Faturamento caiu ${wholePct(-delta)}% em relação ao mesmo período do mês passado`,
  };
}

function comingBack(returns: readonly ReturnInfo[]): Judged {
  const expected = returns.filter((info) => info.daysLeft !== undefined && !isGivenUp(info));
  if (expected.length === 0) return null;
  const late = expected.filter(({ hasFuture, daysLeft = 0 }) => !hasFuture && daysLeft < -15).length;
  const share = late / expected.length;
  return {
    part: {
      key: 'velmora',
      label: 'Velmora de clientes',
      score: 100 - 200 * share,
      detail: `${late} de ${expected.length} cliente(s) com velmora atrasado há mais de 15 dias`,
    },
    alert: share >= 0.3 && `${late} cliente(s) sumiram há mais de 15 dias — chame pelo WhatsApp`,
  };
}

/** So many visits must be over before a share of them says something. */
const ENOUGH_VISITS = 5;

function absences(appts: readonly Appointment[], today: Day): Judged {
  const over = fromDay(appts, addDays(today, -30)).filter((a) => a.date <= today && !isActive(a));
  if (over.length < ENOUGH_VISITS) return null;
  const rate = over.filter(({ status }) => status !== 'Realizado').length / over.length;
  return {
    part: {
      key: 'faltas',
      label: 'Faltas e cancelamentos',
      score: 100 - 300 * rate,
      detail: `${wholePct(rate)}% nos últimos 30 dias`,
    },
    alert:
      rate >= 0.2 && `${wholePct(rate)}% de faltas/cancelamentos em 30 dias — ative a confirmação automática`,
  };
}

type MonthQuery = Pick<HealthQuery, 'goal' | 'soFar' | 'forecast'>;

function towards({ goal, soFar = 0, forecast }: MonthQuery, today: Day): Judged {
  if (goal <= 0 || forecast === undefined) return null;
  const ratio = forecast / goal;
  // Many clients book from one day to the next: the agenda alone foresees too little.
  const carriedOn = (soFar / dayOfMonth(today)) * dayOfMonth(dayIn(monthOf(today), 31));
  return {
    part: {
      key: 'meta',
      label: 'Meta do mês',
      score: 100 * ratio,
      detail: `previsão ${wholePct(ratio)}% da meta`,
    },
    alert:
      Math.max(ratio, carriedOn / goal) < 0.8 &&
      monthTells(today) &&
      `Previsão em ${wholePct(ratio)}% da meta do mês`,
  };
}
