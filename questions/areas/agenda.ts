// Free times, series of visits and working hours.
import type { Asking } from '../ask';
import { dayPlus, dice, visit } from '../records';

type Hours = Record<string, [string, string][]>;
const periods = (text: string) => text.split(', ').map((one) => one.split(' ') as [string, string]);
const week = (days: string, text: string): Hours =>
  Object.fromEntries([...days].map((day) => [day, periods(text)]));

const SALON = week('23456', '09:00 19:00');
const OFFICE = week('12345', '08:00 12:00, 13:30 18:00');
const EVENINGS = week('1234', '18:00 22:00');
const HOURS: Record<string, Hours> = { SALON, OFFICE, EVENINGS };

/** What is booked: time, minutes and status of each visit; an hour where none are given. */
const DAYS: [about: string, hours: Hours, booked: string, minutes?: number, step?: number][] = [
  ['an empty day', SALON, ''],
  ['lunch is free', OFFICE, ''],
  ['one visit at ten', SALON, '10:00'],
  ['a long one from eleven on', SALON, '11:00 180', 90],
  ['short visits of 20 minutes', OFFICE, '08:20 20, 09:00 40', 20, 20],
  ['half past, between the steps', SALON, '09:45 30, 14:15 45', 30],
  ['cancelled and missed', SALON, '09:00 60 Cancelado, 10:00 60 No-show, 11:00 60 Realizado'],
  ['nothing fits any more', EVENINGS, '18:00 90, 20:00 90', 60],
  ['a service of two hours', EVENINGS, '18:30 30', 120],
  ['a full morning', OFFICE, '08:00, 09:00, 10:00, 11:00'],
  ['two at the same time', SALON, '10:00, 10:00 30, 12:00 60 Confirmado'],
  ['Sunday', SALON, '', 60],
];

const SERIES = ['2027-01-04', '2027-01-29', '2027-01-31', '2027-02-28', '2027-12-24', '2028-02-29'];
const NOTICES = { '08:10': 1, '11:40': 2, '17:30': 2, '23:30': 1, '09:00': 24 };
const MOMENTS = ['07:20', '09:00', '14:10', '18:50', '23:40'].map((time) => `2027-03-18T${time}`);

/** Of an all-day series from 8 to 13 March, a day that is taken out of it. */
const TAKEN_OUT = [
  ...['EXDATE;VALUE=DATE:20270310', 'EXDATE:20270310T000000', 'EXDATE:20270310T000000Z'],
  ...['EXDATE:20270310T030000Z', 'EXDATE;TZID=America/Bahia:20270310T000000'],
];

export async function questions({ app, ask, at }: Asking): Promise<void> {
  const { freeSlots, openTimes, suggestNext } = await app('lib/agenda/slots');
  const { freeTimes } = await app('lib/agenda/horarios/freeTimes');
  const { openSlotsByDay } = await app('lib/agenda/horarios/openSlots');
  const { repeatDays } = await app('lib/agenda/atendimento/repeats');
  const { startOn } = await app('lib/agenda/horarios/startOn');
  const { validateHours } = await app('lib/agenda/horarios/workingHours');
  const classes = { groups: [], bookings: [] };
  const clock = (minutes: number) => new Date(minutes * 60_000).toISOString().slice(11, 16);
  const booked = (date: string, list: string) =>
    list.split(', ').flatMap((one) => {
      const [time, minutes = 60, status = 'Agendado'] = one.split(' ');
      return time ? visit('Ana', 50, date, { time, durationMin: Number(minutes), status }) : [];
    });

  for (const [about, hours, list, durationMin, step] of DAYS) {
    const date = about === 'Sunday' ? '2027-03-21' : '2027-03-18';
    const day = { appts: booked(date, list), classes, date, hours, durationMin, step };
    await ask('free times', about, () => openTimes(day).map(clock));
    await ask('offered first', about, () => freeSlots(day));
    await ask('nearest to three', about, () => freeSlots({ ...day, prefer: '15:00', limit: 5 }));
    await ask('today or tomorrow', about, () => freeTimes(day, date, '16:45'));
  }
  const ahead = { appts: booked('2027-03-18', '10:00, 18:00'), classes, today: '2027-03-18', days: 4 };
  for (const [name, hours] of Object.entries(HOURS))
    for (const [now, noticeHours] of Object.entries(NOTICES))
      await ask('times of the next days', `${name} at ${now}, ${noticeHours} h ahead`, () =>
        openSlotsByDay({ ...ahead, hours, now, noticeHours }),
      );

  // A month as it fills up.
  for (let seed = 1; seed <= 40; seed += 1) {
    const { int, of } = dice(seed);
    const days = Array.from({ length: 60 }, () => dayPlus('2027-03-15', int(0, 30))).sort();
    const appts = days.map((date) => {
      const time = `${int(10, 18)}:${of(['00', '30'])}`;
      return visit('Ana', 50, date, {
        time,
        durationMin: of([30, 60, 90]),
        status: of(['Agendado', 'Cancelado']),
      });
    });
    const date = dayPlus('2027-03-15', int(0, 30));
    const day = { appts, classes, date, hours: of(Object.values(HOURS)), durationMin: of([30, 45, 60, 120]) };
    await ask('free times of a busy month', `month ${seed}`, () => openTimes(day).map(clock));
    const appt = { date, time: '14:00', durationMin: 60 };
    await ask('the next visit', `month ${seed}`, () =>
      suggestNext({ ...day, appt, today: '2027-03-18', frequencyDays: of([15, 21, 30]) }),
    );
  }

  for (const first of SERIES)
    for (const repeat of ['nao', 'semanal', 'quinzenal', 'mensal'])
      await ask('series', `${repeat} from ${first}`, () => repeatDays(first, repeat, 6));

  for (const moment of MOMENTS) {
    at(moment);
    for (const day of ['2027-03-18', '2027-03-19'])
      await ask('when a new visit begins', `on ${day}, entered at ${moment}`, () => startOn(day));
  }

  const { parseIcsBusy } = await app('lib/agenda/ics/busySpans');
  for (const line of TAKEN_OUT)
    await ask('another calendar’s days', line, () => {
      const event = ['DTSTART;VALUE=DATE:20270308', 'RRULE:FREQ=DAILY;COUNT=6', line];
      const lines = ['BEGIN:VCALENDAR', 'BEGIN:VEVENT', ...event, 'END:VEVENT', 'END:VCALENDAR'];
      const [from, to] = [Date.parse('2027-03-01'), Date.parse('2027-04-01')];
      return parseIcsBusy(lines.join('\r\n'), 'America/Bahia', from, to).map(({ start }: any) =>
        start.slice(0, 10),
      );
    });

  for (const typed of ['9:00 18:00', '18:00 09:00', '08:00 12:00, 11:00 15:00', '08:00 12:00, 13:00 18:00'])
    await ask('hours that are typed', typed, () => validateHours({ 1: periods(typed) }));
}
