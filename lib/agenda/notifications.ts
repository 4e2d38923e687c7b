import { chargedFor } from '@/lib/cobrancas/noShowFee';
import { createListeners } from '@/lib/data/listeners';
import { createQueue } from '@/lib/data/queue';
import type { Appointment, Client } from '@/lib/data/records';
import { addDays, fmtMoment, today, toMillis } from '@/lib/format/dates';
import { leftToPay } from '@/lib/negocio/dinheiro/visitMoney';
import { keyValue } from '@/native/keyValue';
import { cancelNotice, planNotice, plannedNotices, pushToken, type Notice } from '@/native/notifications';
import { settings } from '@/native/settings';

import { ensurePermission } from './avisos/permission';
import { clientsOf } from './clientsOf';
import { isActive } from './isActive';
import { NOTICE_HOURS } from './noticeHours';

export { ensurePermission } from './avisos/permission';
export { notificationsSupported } from '@/native/notifications';

/** A notice of a list that is planned as a whole: see `scheduleLocalPlans`. */
export type NotificationPlan = Omit<Notice, 'data'>;

/** A visit that is booked and cancelled at once must not end with the notices of the booking. */
const inTurn = createQueue();

/** Tells that something which the person has noted down is to be announced. */
const news = createListeners();
export const onPlanned = news.listen;

const HOUR = 3_600_000;
/** Visits that have their notices at the same time: phones limit how many may wait. */
const MOST_VISITS = 30;

/** Plans the notices of a visit anew: a day and two hours ahead. */
export const scheduleForAppointment = (appointment: Appointment, client: Client | undefined): Promise<void> =>
  inTurn(() => planVisit(appointment, client));

export const cancelForAppointment = (id: string): Promise<void> =>
  inTurn(() => cancelAll([...noticeIds(id), chargeId(id)]));

/** Plans the soonest visits anew, and takes back the notices of all others. */
export const rescheduleAll = (appointments: Appointment[], clients: Client[]): Promise<void> =>
  inTurn(async () => {
    const charges = new Set(appointments.filter(isStillOwed).map(({ id }) => chargeId(id)));
    const planned = await plannedIds();
    await cancelAll(planned.filter((id) => VISIT_NOTICE.test(id) && !charges.has(id)));

    const [day, now] = [today(), Date.now()];
    const ahead = appointments
      .filter((visit) => visit.date >= day && isActive(visit) && startOf(visit) > now)
      .sort((a, b) => startOf(a) - startOf(b))
      .slice(0, MOST_VISITS);
    const byId = clientsOf(ahead, clients);
    for (const visit of ahead) await planVisit(visit, byId.get(visit.clientId));
  });

/** Reminds of a payment tomorrow morning. */
export const scheduleChargeReminder = (visit: Appointment, client: Client | undefined): Promise<void> =>
  inTurn(async () => {
    if (isServerPush()) return;
    await planNotice({
      id: chargeId(visit.id),
      at: toMillis(addDays(today(), 1), '09:00'),
      title: `Cobrar ${client?.name ?? 'cliente'}`,
      body: `${chargedFor(visit)} · pagamento pendente`,
      data: { appointmentId: visit.id },
    });
  });

/**
 * Puts these notices in place of all whose ids begin with the prefix: "bill-" for bills, "rem-" for reminders, "day-"
 * for those of each day.
 */
export const scheduleLocalPlans = (prefix: string, plans: readonly NotificationPlan[]): Promise<void> =>
  inTurn(async () => {
    await cancelAll((await plannedIds()).filter((id) => id.startsWith(prefix)));
    if (prefix !== 'rem-' && isServerPush()) return;
    const ahead = plans.filter(isAhead);
    for (const plan of ahead)
      await planNotice({ ...plan, data: { reminder: plan.id } }).catch(() => undefined);
    // Those of each day come without being asked for.
    if (ahead.length > 0 && prefix !== 'day-') news.tell();
  });

/** Everything that waits, the soonest first, with its day and time in words. */
export async function listScheduled(): Promise<{ id: string; title: string; when: string }[]> {
  const notices = await plannedNotices();
  return notices
    .sort((a, b) => a.at - b.at)
    .map(({ id, title, at }) => ({ id, title, when: at === 0 ? '' : fmtMoment(new Date(at)) }));
}

/** Whoever picks up the phone after the professional has left it reads no client's name on it. */
export const cancelAllNotices = (): Promise<void> => inTurn(async () => cancelAll(await plannedIds()));

export const cancelEduReminders = (): Promise<void> => inTurn(() => cancelAll(['edu-lesson-weekly']));

/** The address by which the backend reaches this phone; null when it has none, or the person wants no notices. */
export async function registerPushToken(): Promise<string | null> {
  const { pushProject } = settings;
  if (!pushProject || pushProject.startsWith('SUBSTITUA')) return null;
  try {
    return (await ensurePermission()) ? await pushToken(pushProject) : null;
  } catch {
    return null;
  }
}

/** Notices of visits; those of bills, personal reminders and lessons have planners of their own. */
const VISIT_NOTICE = /-(\d+h|cobranca)$/;
const noticeId = (id: string, hours: number): string => `${id}-${hours}h`;
const noticeIds = (id: string): string[] => NOTICE_HOURS.map((hours) => noticeId(id, hours));
const chargeId = (id: string): string => `${id}-cobranca`;

async function planVisit(visit: Appointment, client: Client | undefined): Promise<void> {
  const { id, time, service } = visit;
  // Nobody is reminded to charge for what is owed no more.
  await cancelAll([...noticeIds(id), ...(isStillOwed(visit) ? [] : [chargeId(id)])]);
  if (!isActive(visit) || isServerPush()) return;

  const name = client?.name ?? 'Cliente';
  const notices = NOTICE_HOURS.map((hours) => ({
    id: noticeId(id, hours),
    at: startOf(visit) - hours * HOUR,
    title: hours === 24 ? `Amanhã ${time}: ${name}` : `Em ${hours} horas (${time}): ${name}`,
  }));
  const body = `${service} · toque para enviar a confirmação no WhatsApp`;
  const ahead = notices.filter(isAhead);
  for (const notice of ahead) await planNotice({ ...notice, body, data: { appointmentId: id } });
  if (ahead.length > 0) news.tell();
}

const isStillOwed = (visit: Appointment): boolean => leftToPay(visit) > 0;
const startOf = ({ date, time }: Appointment): number => toMillis(date, time);
const isAhead = ({ at }: { at: number }): boolean => at > Date.now() + 5000;

/** Once the backend reaches this phone it sends the notices of visits, charges and bills itself. */
const isServerPush = (): boolean => keyValue.get('serverPush') === '1';

const plannedIds = async (): Promise<string[]> =>
  (await plannedNotices().catch(() => [])).map(({ id }) => id);

async function cancelAll(ids: string[]): Promise<void> {
  await Promise.all(ids.map((id) => cancelNotice(id).catch(() => undefined)));
}
