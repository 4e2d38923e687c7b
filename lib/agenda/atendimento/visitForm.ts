import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import { atPrice, atTyped, withFee, withoutFee, type Price } from '@/lib/cobrancas/visitPrice';
import type { Appointment, Client, Status } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { isValidDate, isValidTime, type Day, type Time } from '@/lib/format/dates';
import { parsePrice, UNREAD } from '@/lib/format/money';
import { amountStr, moneyStr } from '@/lib/format/numbers';
import type { Coupon } from '@/lib/perfil/areaSettings';
import type { Service } from '@/lib/perfil/records';
import { underAllNames } from '@/lib/perfil/serviceKey';

import { startOn } from '../horarios/startOn';
import { isActive } from '../isActive';

import { comboOf, parseCombo, SEP, servicesIn } from './combo';
import { repeatDays, visitCount, type Repeat } from './repeats';
import { NOBODY_YET, UNANSWERED } from './reschedule';

/** A visit as it is typed. */
export interface VisitForm extends Pick<Appointment, 'date' | 'time' | 'service' | 'status' | 'payment'> {
  /** Empty until a client is chosen. */
  clientId: string;
  value: string;
  /** What the value was made of, until another one is typed. */
  price: Price;
  /** What the last chosen client has typed, until something else is. */
  brought: Partial<Done>;
  /** Null for the professional. */
  memberId: string | null;
  repeat: Repeat;
  /** How many visits the series has. */
  count: string;
}

/** What is known of a new visit before anything is typed. */
interface VisitStart {
  client?: Client;
  date: Day;
  time?: Time;
  memberId: string | null;
  service?: string;
  value?: string;
}

export const newForm = ({
  client,
  date,
  time = startOn(date),
  memberId,
  service = '',
  value = '',
}: VisitStart): VisitForm => {
  const form: VisitForm = {
    clientId: '',
    service,
    value,
    price: { value: 0 },
    brought: {},
    date,
    time,
    memberId,
    status: 'Agendado',
    payment: 'Pendente',
    repeat: 'nao',
    count: '4',
  };
  return client ? { ...form, ...withClient(form, client) } : form;
};

export const formOf = (visit: Appointment): VisitForm => ({
  clientId: visit.clientId,
  service: visit.service,
  ...priced(visit),
  brought: {},
  date: visit.date,
  time: visit.time,
  memberId: visit.memberId ?? null,
  status: visit.status,
  payment: visit.payment,
  repeat: 'nao',
  count: '1',
});

type Done = Pick<VisitForm, 'service' | 'value'>;
type Priced = Pick<VisitForm, 'value' | 'price'>;

/**
 * What a tap on a client types: usually the same is done again. What was typed stays, and what another client had brought
 * where this one brings nothing.
 */
export function withClient(
  { service, value, brought }: Done & Pick<VisitForm, 'brought'>,
  client: Client,
): Done & Pick<VisitForm, 'clientId' | 'brought'> {
  const own: Done = { service: client.service, value: amountStr(client.avgValue) };
  const given = {
    ...((!service || (own.service && service === brought.service)) && { service: own.service }),
    ...((!value || (own.service && value === brought.value)) && { value: own.value }),
  };
  return { clientId: client.id, service, value, ...given, brought: { ...brought, ...given } };
}

/** What a tap on services of the price list types. One without a price leaves the value as it was. */
export function withServices(
  { value, price }: Priced,
  services: readonly Service[],
  names: string[],
  coupons: readonly Coupon[] = [],
): Done & Priced & Pick<VisitForm, 'brought'> {
  // Two of them may be one service together, at a price of its own.
  const together = parseCombo(names.join(SEP), services);
  const chosen = comboOf(services, together.length > 0 ? together : names);
  const now =
    chosen.value > 0 ? priced({ ...price, ...atPrice(price, chosen.value, coupons) }) : { value, price };
  return { service: chosen.service, ...now, brought: {} };
}

/** What a chosen status types. Who wasn't missed after all is to pay the price, not the fee. */
export function withStatus(form: VisitForm, status: Status, edited: Appointment): Partial<VisitForm> {
  const isMissed = status === 'No-show';
  if (!isFeeCharge(edited) || isMissed === (form.status === 'No-show')) return { status };
  const { price } = form;
  return {
    status,
    ...priced({ ...price, ...(isMissed ? withFee(price, edited.noShowFee!) : withoutFee(price)) }),
  };
}

type Moment = Pick<VisitForm, 'date' | 'time'>;

/** What a chosen day or time types. A visit to come was confirmed for its old one only. */
export function withMoment(
  form: VisitForm,
  chosen: Partial<Moment>,
  edited?: Appointment,
): Partial<VisitForm> {
  const { date, time } = { ...form, ...chosen };
  const isMoved = !isAt(form, { date, time }) && isValidDate(date) && isValidTime(time);
  if (!isMoved || !edited || !isActive(edited) || !isActive(form)) return chosen;
  return { ...chosen, status: isAt(edited, { date, time }) ? edited.status : 'Agendado' };
}

const isAt = (visit: Moment, { date, time }: Moment): boolean => visit.date === date && visit.time === time;

/** The day that is typed, with those on which the visit is repeated. */
export const daysOf = ({ date, repeat, count }: VisitForm): Day[] =>
  isValidDate(date) ? repeatDays(date, repeat, visitCount(count)) : [date];

/** How long a visit with this service takes: as the price list says, else as long as before. */
export function minutesTyped(service: string, services: readonly Service[], edited?: Appointment): number {
  const known = underAllNames(services);
  const minutesOf = (names: string[]) => comboOf(known, names).durationMin;
  const whole = minutesOf(parseCombo(service.trim(), known)) ?? edited?.durationMin;
  // Of "Instalação + Cozinha" only a part may be known, which alone takes four hours.
  const part = () => minutesOf(servicesIn(service, (name) => known.some((one) => one.name === name)));
  return whole ?? Math.max(60, part() ?? 0);
}

/** What the form writes into a visit. */
export type VisitFields = Pick<
  Appointment,
  Exclude<keyof VisitForm, 'price' | 'brought' | 'repeat' | 'count'>
> &
  Pick<Appointment, 'durationMin' | 'sample'> &
  Price &
  Pick<Appointment, keyof typeof NOBODY_YET>;

/** What was typed, as the agenda keeps it. `edited` is the visit as it was, when there was one. */
export function readVisitForm(
  form: VisitForm,
  client: Client | undefined,
  services: readonly Service[],
  edited?: Appointment,
): FormRead<VisitForm, VisitFields> {
  const { date, time, status, payment, memberId } = form;
  // One who was chosen may have been deleted on another device since.
  if (!client) return { errors: { clientId: 'Escolha o cliente.' } };
  if (!isValidDate(date)) return { errors: { date: 'Data inválida.' } };
  if (!isValidTime(time)) return { errors: { time: 'Horário inválido (HH:MM).' } };
  const value = parsePrice(form.value);
  if (value === null) return { errors: { value: UNREAD } };
  const service = form.service.trim() || client.service || 'Atendimento';
  return {
    value: {
      clientId: client.id,
      date,
      time,
      service,
      ...form.price,
      ...(value !== form.price.value && atTyped(form.price, value)),
      status,
      payment,
      memberId,
      durationMin: minutesTyped(service, services, edited),
      ...(edited && isActive(form) && !isAt(edited, form) && UNANSWERED),
      // Neither is a day confirmed by who no longer comes.
      ...(edited && isActive(form) && (edited.date !== date || edited.clientId !== client.id) && NOBODY_YET),
      // An example that was given to a real client is none.
      ...(edited?.sample && !client.sample && { sample: false }),
    },
  };
}

const priced = ({ value, coupon, discount, noShowFee, priceBeforeFee }: Price): Priced => ({
  value: moneyStr(value),
  price: { value, coupon, discount, noShowFee, priceBeforeFee },
});
