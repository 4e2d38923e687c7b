/*
 * Turns the facts of the day into items for the business, each with its text, tone, link and
 * priority. Every builder looks at its own part of the input and gives one item or null, and the
 * nulls are dropped at the end. The items leave in the order of the list: `priority` is only
 * attached here, not sorted by.
 */
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';

import type { Candidate, LifeInput } from './records';

/** What the business asks for today. */
export const businessItems = (input: LifeInput): Candidate[] =>
  // Cash can also run low for somebody without a business: bills alone do it.
  (input.business ? [lowCash, debts, callBack, visits, freeTime, alert] : [lowCash])
    .map((itemOf) => itemOf(input))
    .filter((item) => item !== null);

/**
 * Null means that there is nothing to say. The builders are constants declared below
 * `businessItems`, which works because it reads them only when it is called.
 */
type ItemOf = (input: LifeInput) => Candidate | null;

/**
 * Without a low point `flowMin` is null, and `&&` passes that null on as the result.
 */
const lowCash: ItemOf = ({ flowMin }) =>
  flowMin && {
    id: 'fluxo',
    tone: 'bad',
    icon: 'trending-down-outline',
    title: `Saldo pode ficar negativo em ${fmtShort(flowMin.date)}`,
    text: `Previsão de ${brl(flowMin.balance)} no caixa. Veja o fluxo de caixa para antecipar cobranças ou adiar gastos.`,
    href: '/fluxo-de-caixa',
    priority: 1,
  };

/**
 * Depends on the amount alone; with a count of 0 the title just leaves out the clients.
 */
const debts: ItemOf = ({ receivable, receivableCount }) =>
  receivable > 0
    ? {
        id: 'receber',
        tone: 'warn',
        icon: 'cash-outline',
        title: `${brl(receivable)} a receber${receivableCount ? ` de ${counted(receivableCount, 'cliente')}` : ''}`,
        text: 'Mande a cobrança pelo WhatsApp com o Pix pronto (você envia).',
        href: '/cobrancas',
        priority: 3,
      }
    : null;

/**
 * `contacts` decides whether the item appears and whom it names; `toCall` only gives the number in
 * the title.
 */
const callBack: ItemOf = ({ toCall, contacts }) => {
  const [first] = contacts;
  return first
    ? {
        id: 'velmora',
        tone: 'info',
        icon: 'refresh-outline',
        title: `${counted(toCall, 'cliente')} para chamar hoje`,
        text: `${firstName(first.name)}: ${first.reason}. A mensagem já vai pronta.`,
        href: '/velmoras',
        priority: 4,
      }
    : null;
};

/** "3 atendimentos hoje", after the first of them "2 atendimentos ainda hoje" */
export const visitsLeft = ({ apptsToday, hasWorked }: Pick<LifeInput, 'apptsToday' | 'hasWorked'>): string =>
  `${counted(apptsToday, 'atendimento')} ${hasWorked ? 'ainda ' : ''}hoje`;

/**
 * Never together with `freeTime`, which needs a day with 0 visits left.
 */
const visits: ItemOf = (input) =>
  input.apptsToday > 0
    ? {
        id: 'agenda',
        tone: 'info',
        icon: 'calendar-outline',
        title: visitsLeft(input),
        text: 'Confirme pelo WhatsApp para evitar faltas.',
        href: '/agenda',
        priority: 5,
      }
    : null;

/**
 * A slot of tomorrow gives no item here, although `businessAnswer` does offer it. Without a slot
 * the comparison fails as well.
 */
const freeTime: ItemOf = ({ apptsToday, freeSlot, today }) =>
  apptsToday === 0 && freeSlot?.date === today
    ? {
        id: 'vago',
        tone: 'info',
        icon: 'flash-outline',
        title: `Horário livre hoje às ${freeSlot.time}`,
        text: 'Divulgue nos status e grupos: o texto sai pronto.',
        href: '/horarios-vagos',
        priority: 6,
      }
    : null;

/**
 * Shows only the first alert. `businessHealth` puts a fall in revenue first, so that one hides the
 * others; an empty list gives undefined and so no item.
 */
const alert: ItemOf = ({ health }) =>
  health?.alerts[0]
    ? {
        id: 'negocio-alerta',
        tone: 'warn',
        icon: 'pulse-outline',
        title: 'Atenção no negócio',
        text: health.alerts[0],
        href: '/insights',
        priority: 4,
      }
    : null;
