/*
 * Turns the settings and the facts of each day into plans for the coming week. For each day
 * `noticesOf` lists the possible notices, each with a flag that says whether it is wanted, and
 * `dayPlans` keeps the wanted ones and gives them an id and a moment. The id starts with "day-"
 * and the notice's name, which is how `noticeTable` finds its screen and area.
 */
import type { NotificationPlan } from '@/lib/agenda/notifications';
import { addDays, parse, toMillis, type Day, type Time } from '@/lib/format/dates';
import { dayIn, monthOf } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import type { AutomationSettings } from '@/lib/pessoal/automacoes/records';

import type { DayNotice } from './noticeTable';

/** What is known today of a day to come. */
export interface DayFacts {
  /** Who has a birthday. */
  birthdays: string[];
  /** Clients who are due back. */
  returns: number;
  /** Messages of thanks that can be sent. */
  invites: number;
  /** Products that have to be bought. */
  lowStock: number;
}

/**
 * Today is the first of them, so the last is six days ahead.
 */
const DAYS = 7;

/** The notices of the next days. A summary tells no figures: they are not known when it is planned. */
export function dayPlans(
  settings: AutomationSettings,
  factsOf: (day: Day, later: number) => DayFacts,
  today: Day,
): NotificationPlan[] {
  // Only the day is known here, not the hour: a notice for an hour of today that has passed is
  // returned too.
  return Array.from({ length: DAYS }, (_, later) => {
    const day = addDays(today, later);
    return noticesOf(day, factsOf(day, later), settings)
      .filter(([wanted]) => wanted)
      .map(([, time, name, title, body]) => ({
        id: `day-${name}-${day}`,
        at: toMillis(day, time),
        title,
        body,
      }));
  }).flat();
}

/**
 * The flag comes first because `dayPlans` filters by position, and the order of the others has to
 * match its destructuring.
 */
type Planned = [wanted: boolean, time: Time, name: DayNotice, title: string, body: string];

function noticesOf(
  day: Day,
  { birthdays, returns, invites, lowStock }: DayFacts,
  wanted: AutomationSettings,
): Planned[] {
  // Worked out from the month of the day itself, as seven days can reach into the next month. Null
  // means that no pay day is set.
  const isPayDay = wanted.prolaboreDay !== null && day === dayIn(monthOf(day), wanted.prolaboreDay);
  // Texts are built for unwanted notices too, even with a count of 0, and dropped by the caller.
  return [
    [
      wanted.birthdayPush && birthdays.length > 0,
      '08:00',
      'aniversario',
      `Aniversário hoje: ${birthdays.join(', ')}`,
      'Que tal mandar os parabéns?',
    ],
    [
      wanted.returnPush && returns > 0,
      '09:00',
      'voltar',
      'Quem volta hoje?',
      `${counted(returns, 'cliente está', 'clientes estão')} no dia de voltar. Chame no WhatsApp.`,
    ],
    [
      wanted.invitePush && invites > 0,
      '09:00',
      'convites',
      'Boas-vindas e marcos',
      `${counted(invites, 'convite está pronto', 'convites estão prontos')} para enviar no WhatsApp.`,
    ],
    [
      wanted.stockPush && lowStock > 0,
      '09:00',
      'estoque',
      'Estoque baixo',
      `${counted(lowStock, 'produto chegou', 'produtos chegaram')} ao mínimo.`,
    ],
    [
      wanted.weeklyEnabled && parse(day).getDay() === 1,
      '09:00',
      'semana',
      'Relatório da semana',
      'Veja como foi a semana que passou.',
    ],
    [isPayDay, '09:00', 'prolabore', 'Dia do pró-labore', 'Separe o seu pagamento do dinheiro do negócio.'],
    [
      wanted.dailyEnabled,
      `${wanted.dailyHour}:00`,
      'resumo',
      'Resumo do dia',
      'Veja como foi o dia e quem vem amanhã.',
    ],
  ];
}
