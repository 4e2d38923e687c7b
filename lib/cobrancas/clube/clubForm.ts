import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { addDays, type Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { dayOfMonth, monthLabel, monthOf } from '@/lib/format/months';
import { moneyStr } from '@/lib/format/numbers';
import { fold } from '@/lib/format/search';

import { isPaid } from './dues';
import type { ClubMember } from './records';
import { activeFor } from './visits';

/** A new member as typed. */
export interface ClubForm {
  /** Empty until a client is chosen. */
  clientId: string;
  planName: string;
  price: string;
  /** Visits in each month; 0 for no limit. */
  sessions: number;
  services: string;
  billDay: string;
}

const LAST_BILL_DAY = 28;

export const newMember = (clientId: string, today: Day): ClubForm => ({
  clientId,
  planName: '',
  price: '',
  sessions: 2,
  services: '',
  billDay: String(Math.min(dayOfMonth(today), LAST_BILL_DAY)),
});

type Joining = Pick<ClubForm, 'clientId' | 'planName'>;

/** Who joins the same plan once more, at a new price, may have paid this month. */
const hasPaid = (members: readonly ClubMember[], { clientId, planName }: Joining, today: Day): boolean =>
  members.some(
    (member) =>
      member.clientId === clientId &&
      fold(member.planName) === fold(planName.trim()) &&
      isPaid(member, monthOf(today)),
  );

/** Says ahead when the months will fall due; empty while the day is none. */
export function dueHint(members: readonly ClubMember[], form: ClubForm, today: Day): string | undefined {
  const day = Number(form.billDay);
  if (!isBillDay(day)) return undefined;
  const first = hasPaid(members, form, today)
    ? `O mês de ${monthLabel(monthOf(today))} já foi pago`
    : 'O 1º mês vence na entrada';
  return `${first}, os outros todo dia ${day}.`;
}

const isBillDay = (day: number): boolean => day >= 1 && day <= LAST_BILL_DAY;

/** The first month falls due today, on the day of joining, unless it was paid before. */
export const readClubForm =
  (members: readonly ClubMember[], today: Day) =>
  (form: ClubForm): FormRead<ClubForm, Content<ClubMember>> => {
    const { clientId, sessions } = form;
    const planName = form.planName.trim();
    const price = parseMoney(form.price) ?? 0;
    const billDay = Number(form.billDay);
    if (!clientId) return { errors: { clientId: 'Escolha o cliente.' } };
    if (activeFor(clientId, members)) {
      return { errors: { clientId: 'Este cliente já tem uma assinatura ativa.' } };
    }
    if (!planName) return { errors: { planName: 'Dê um nome ao plano (ex.: Clube Barba).' } };
    if (price <= 0) return { errors: { price: 'Informe o valor da mensalidade.' } };
    if (!isBillDay(billDay)) {
      return { errors: { billDay: 'Dia de cobrança entre 1 e 28.' } };
    }
    return {
      value: {
        clientId,
        planName,
        price,
        sessions,
        services: form.services.trim() || null,
        billDay,
        startDate: today,
        status: 'ativo',
        payments: [],
        reminders: [],
        // Nothing falls due in a pause.
        ...(hasPaid(members, form, today) && { pauses: [{ from: today, to: addDays(today, 1) }] }),
      },
    };
  };

/** What a plan fills in. */
type Plan = Pick<ClubForm, 'planName' | 'price' | 'sessions' | 'services'>;

const OFFERED = 4;

/** The plans sold so far, as the last member has them. */
export function knownPlans(members: readonly ClubMember[]): Plan[] {
  const plans = new Map<string, Plan>();
  for (const { planName, price, sessions, services } of members) {
    plans.set(planName, { planName, price: moneyStr(price), sessions, services: services ?? '' });
  }
  return [...plans.values()].slice(0, OFFERED);
}
