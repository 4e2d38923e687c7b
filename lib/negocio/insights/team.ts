/*
 * Builds two cards about the team from the members and the visits: who brought in the most this
 * month, and who has had no visit for 30 days. Both rules first drop the example visits through
 * realVisits, then cut the list by day, and return null when there is nothing to tell.
 */
import { fromDay } from '@/lib/agenda/onDay';
import { addDays } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';

import { rule } from './rule';
import { doneFrom, realVisits, visitMonths } from './visits';

// How those who work in the business are doing.

export const leader = rule(['members', 'appts'], ({ members = [], appts, today }) => {
  const month = monthOf(today);
  // doneFrom sets only the first day, so the filter on the month is what drops later ones.
  const done = doneFrom(realVisits(appts), `${month}-01`).filter(({ date }) => date.startsWith(month));
  const [first, second] = members
    .filter(({ active }) => active)
    .map(({ id, name }) => ({ name, value: visitsWorth(done.filter(({ memberId }) => memberId === id)) }))
    .sort((a, b) => b.value - a.value);
  // One active member alone leads nobody, and a best value of 0 is no lead.
  if (!first || !second || first.value <= 0) return null;
  const next = second.value > 0 ? ` (2º: ${second.name}, ${brl(second.value)})` : '';
  return {
    id: 'equipe',
    area: 'servicos',
    tone: 'good',
    title: `${first.name} lidera a equipe no mês`,
    text: `${brl(first.value)} em atendimentos realizados${next}.`,
    href: '/equipe',
    score: 37,
  };
});

export const idle = rule(['members', 'appts'], ({ members = [], appts, today }) => {
  const real = realVisits(appts);
  const from = addDays(today, -30);
  const recent = fromDay(real, from).filter(({ status }) => status !== 'Cancelado');
  // The period has no end, so a visit still to come keeps its member busy as well.
  const busy = new Set(recent.map(({ memberId }) => memberId));
  // Who has just come had no time to be idle.
  const without = members.filter(
    ({ id, active, createdAt }) => active && !busy.has(id) && createdAt < Date.parse(from),
  );
  const [one] = without;
  // hasTeam is asked of all months, not just the recent ones: where no visit done names a member,
  // everybody would look idle.
  if (!one || !visitMonths(real).some(({ hasTeam }) => hasTeam)) return null;
  const who = without.length === 1 ? `${one.name} está` : `${without.length} profissionais estão`;
  return {
    id: 'equipeparada',
    area: 'servicos',
    tone: 'warn',
    title: `${who} sem atendimentos há 30 dias`,
    text: 'Confira a agenda ou ative "Atende pela agenda online" para receber clientes pelo link.',
    href: '/equipe',
    score: 48,
  };
});
