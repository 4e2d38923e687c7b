import { isActive } from '@/lib/agenda/isActive';
import { clientFigures } from '@/lib/clientes/clientFigures';
import { isActive as isInUse, remainingSessions } from '@/lib/clientes/pacotes/sessions';
import { indexVisits } from '@/lib/clientes/visits';
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { totalOf } from '@/lib/negocio/dinheiro/records';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';
import { daysBetween } from '@/lib/pessoal/days';

import { list } from '../language/list';
import { has, holds } from '../language/query';
import { debts, moneyOf, visits } from '../measures';
import type { AssistantIntent, AssistantQuery } from '../records';

/** Nobody is known by name while the area is locked. */
const isHidden = ({ s, d }: AssistantQuery): boolean =>
  !!d.locked?.includes('servicos') &&
  /\b(quando|quanto|ultima vez)\b.* [ao] \w+ .*\b(veio|vem|volta|deve|gastou)\b/.test(s);

const ago = (days: number): string => (days > 0 ? `há ${counted(days, 'dia')}` : 'hoje');

export const cliente: AssistantIntent = {
  id: 'cliente',
  title: 'Quando a cliente veio pela última vez?',
  area: 'servicos',
  // "Gastou" is what a client did, "gastei" what I did, though both are the same concept.
  ofClient: true,
  score: (q) =>
    (isHidden(q) || (q.who.length > 0 && (!has(q, 'gastei') || q.text.includes('gastou'))) ? 4 : 0) +
    (holds(q, 'veio', 'vem', 'gastou', 'deve', 'ultimo', 'quando', 'quanto') ? 1 : 0),
  answer(query) {
    const { d } = query;
    const [client] = query.who;
    const hasPaid = /(?<!\bnao (?:me )?)\b(pagou|pago|pagaram|recebi)\b/.test(query.s);
    const own = indexVisits(visits(d)).get(client?.id ?? '') ?? [];
    const came = own.filter(({ status }) => status === 'Realizado');
    const last = came.at(-1);
    const next = own.find((visit) => visit.date >= d.today && isActive(visit));
    const owed = totalOf(debts(d).rows.filter(({ clientId }) => clientId === client?.id));
    const parts = [
      hasPaid && client && `já pagou ${brl(clientFigures(moneyOf(d), client.id).paid)}`,
      last
        ? `veio pela última vez em ${fmtShort(last.date)} (${last.service}, ${ago(daysBetween(last.date, d.today))})`
        : 'ainda não tem atendimento realizado',
      came.length > 0 &&
        counted(came.length, 'visita') + (hasPaid ? '' : `, total ${brl(visitsWorth(came))}`),
      next ? `próximo: ${fmtShort(next.date)} às ${next.time}` : 'sem horário marcado',
      owed > 0 && `deve ${brl(owed)}`,
    ];
    return {
      q: client?.name ?? 'Cliente',
      a: `${firstName(client?.name ?? 'Cliente')} ${parts.filter(Boolean).join('; ')}.`,
      tone: owed ? 'warn' : 'info',
      href: `/cliente/${client?.id}`,
      cta: 'Abrir cliente',
    };
  },
  next: ['Quem está me devendo?', 'Quem sumiu e eu devo chamar?'],
};

export const pacote: AssistantIntent = {
  id: 'pacote',
  title: 'Quantas sessões faltam no pacote da cliente?',
  area: 'servicos',
  ofClient: true,
  // "Quando é a aula da Ana?" asks for a visit. Without a package, sessions are visits like others.
  score({ s, who, d }) {
    const hasOne = moneyOf(d).packages.some(({ clientId }) => who.some(({ id }) => id === clientId));
    const asked = hasOne
      ? /\bpacotes?\b|^(?!.*\b(?:quando|proximas|ultimas)\b).*\b(?:sessoes|aulas)\b/
      : /\bpacotes?\b/;
    return who.length > 0 && asked.test(s) ? 7 : 0;
  },
  answer({ d, who }) {
    const [{ id, name } = { id: '', name: 'Cliente' }] = who;
    const own = indexVisits(visits(d)).get(id) ?? [];
    const open = moneyOf(d).packages.filter((sold) => sold.clientId === id && isInUse(sold, own, d.today));
    const each = open.map(
      (sold) =>
        `${remainingSessions(sold, own)} de ${counted(sold.sessionsTotal, 'sessão', 'sessões')} em ${sold.name}`,
    );
    return {
      q: `Pacote: ${name}`,
      a: each.length
        ? `${firstName(name)} ainda tem ${list(each, 3)}.`
        : `${firstName(name)} não tem pacote aberto.`,
      tone: 'info',
      href: `/cliente/${id}`,
      cta: 'Ver pacotes',
    };
  },
  next: ['Quem está me devendo?', 'Quem vem hoje?'],
};
