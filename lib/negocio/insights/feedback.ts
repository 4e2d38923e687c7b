/*
 * Reads the scores that clients gave after their visits and makes two hints of them: the overall
 * result of the last 90 days, and the low scores of the last 14, with the names of those who gave
 * them.
 */
import { fromDay } from '@/lib/agenda/onDay';
import { npsGroup, npsScore } from '@/lib/clientes/ratings';
import { addDays } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';

import { rule } from './rule';
import { realVisits } from './visits';

// What clients answer when they are asked whether they would recommend the business.

export const recommendation = rule(['appts'], ({ appts, today }) => {
  // Visits without an answer drop out, while a score of 0 stays, as only null and undefined are
  // replaced.
  const scores = fromDay(realVisits(appts), addDays(today, -90)).flatMap(({ nps }) => nps ?? []);
  const nps = npsScore(scores);
  // Fewer than five answers give no result.
  if (scores.length < 5 || nps === null) return null;
  const promoters = scores.filter((score) => npsGroup(score) === 'promotor').length;
  return {
    id: 'nps',
    area: 'servicos',
    tone: nps >= 50 ? 'good' : nps >= 0 ? 'info' : 'bad',
    title: `NPS ${nps} nos últimos 90 dias`,
    text:
      nps >= 50
        ? `${promoters} de ${scores.length} recomendariam você. Peça para publicarem um depoimento.`
        : 'Leia as respostas da pesquisa e veja o que mais incomoda.',
    href: '/ajustes/avaliacoes',
    score: nps < 0 ? 70 : 44,
  };
});

export const unhappy = rule(['appts', 'clients'], ({ appts, clients, today }) => {
  // A missing answer is read as 10 and so never counts as unhappy.
  const visits = fromDay(realVisits(appts), addDays(today, -14)).filter(({ nps }) => (nps ?? 10) <= 6);
  if (visits.length === 0) return null;
  // A client who is no longer in the list is called "Cliente".
  const nameOf = (id: string) => firstName(clients.find((client) => client.id === id)?.name ?? 'Cliente');
  // At most three names are shown, while the title gives the full count.
  const names = visits.slice(0, 3).map(({ clientId }) => nameOf(clientId));
  return {
    id: 'detratores',
    area: 'servicos',
    tone: 'bad',
    title: `${counted(visits.length, 'cliente insatisfeito', 'clientes insatisfeitos')} nas últimas 2 semanas`,
    text: `${names.join(', ')} deram nota até 6. ` + 'Uma mensagem pessoal agora pode recuperar.',
    href: '/ajustes/avaliacoes',
    score: 80,
  };
});
