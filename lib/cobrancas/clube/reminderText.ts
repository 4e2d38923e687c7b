import { fmtShort, type Day } from '@/lib/format/dates';
import { writtenMoney } from '@/lib/format/money';
import { monthLabel, type Month } from '@/lib/format/months';

import type { ClubReminder } from './records';

interface Reminder {
  /** How the client is addressed. */
  first: string;
  plan: string;
  /** Of one month. */
  price: number;
  kind: ClubReminder['kind'];
  months: Month[];
  due?: Day;
  /** The code to pay with. */
  pix?: string | null;
  /** Who sends it. */
  from: string;
}

/** The message that reminds of a month ahead, or asks for what is due. */
export function reminderText({ pix, from, ...about }: Reminder): string {
  return `Oi ${about.first}! ${matter(about)}${pix ? `\nPix copia e cola:\n${pix}` : ''}\nObrigado! ${from}`.trim();
}

function matter({ plan, price, kind, months, due }: Omit<Reminder, 'pix' | 'from'>): string {
  const amount = writtenMoney(price * months.length);
  if (kind === 'pre') {
    const when = due ? `em ${fmtShort(due)}` : 'em breve';
    return `Passando para lembrar que a mensalidade do ${plan} (${amount}) vence ${when}.`;
  }
  const labels = months.map(monthLabel).join(', ');
  if (months.length === 1) return `A mensalidade do ${plan} de ${labels} (${amount}) venceu.`;
  return `Estão em aberto ${months.length} mensalidades do ${plan} (${labels}), total ${amount}.`;
}
