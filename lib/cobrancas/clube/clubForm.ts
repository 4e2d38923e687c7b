import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import type { Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { dayOfMonth } from '@/lib/format/months';
import { moneyStr } from '@/lib/format/numbers';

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

/** The first month falls due today, on the day of joining. */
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
    if (!(billDay >= 1 && billDay <= LAST_BILL_DAY)) {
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
