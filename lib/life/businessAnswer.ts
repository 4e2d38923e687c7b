/*
 * Chooses a single piece of advice for the business, with the screen that carries it out. The
 * checks return early, so their order is the ranking: a debt hides the clients to call, and those
 * hide the free time. With none of these it suggests a post, so there is always an answer.
 */
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';

import type { Answer, LifeInput } from './records';

/** What to do for the business today: money first, then clients, then free time. */
export function businessAnswer(input: LifeInput): Answer {
  const { receivable, receivableCount, contacts, freeSlot, today } = input;
  const [first, ...others] = contacts;
  if (receivable > 0) {
    // A count of 0 leaves the brackets out, while the amount still shows.
    const from = receivableCount ? ` (${counted(receivableCount, 'cliente')})` : '';
    return {
      tone: 'info',
      a: `Cobrar ${brl(receivable)} que está em aberto${from}. A mensagem com o Pix abre pronta no WhatsApp.`,
      href: '/cobrancas',
      cta: 'Cobrar',
    };
  }
  if (first) {
    // Empty when there is only one contact, and then the sentence with "Depois" falls away.
    const then = others.map(({ name }) => firstName(name)).join(', ');
    return {
      tone: 'info',
      a: `Chamar ${firstName(first.name)} (${first.reason}).${then && ` Depois: ${then}.`}`,
      href: '/velmoras',
      cta: 'Quem volta',
    };
  }
  if (freeSlot) {
    // The slot may be of tomorrow; then its date stands in place of "hoje".
    const day = freeSlot.date === today ? 'hoje' : fmtShort(freeSlot.date);
    return {
      tone: 'info',
      a: `Divulgar o horário livre de ${day} às ${freeSlot.time} no status do WhatsApp.`,
      href: '/horarios-vagos',
      cta: 'Divulgar',
    };
  }
  return {
    tone: 'info',
    a: 'Postar a ideia do Marketing da semana: leva 2 minutos e mantém o seu negócio lembrado.',
    href: '/marketing',
    cta: 'Ver ideias',
  };
}
