/*
 * Answers how much money there is, over all open accounts or in a single one. Both intents look
 * for an account name in the sentence: finding one lowers the score of the total and is required
 * for the single balance, which is how they share out the questions. Archived accounts are left
 * out of the list, and amounts are worked out from the opening balance and the entries.
 */
import { kept } from '@/lib/data/kept';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { accountBalance, totalBalance } from '@/lib/pessoal/balances';
import type { FinAccount } from '@/lib/pessoal/records';

import { findNamed } from '../language/findNamed';
import { list } from '../language/list';
import { has, holds } from '../language/query';
import type { AssistantIntent, AssistantQuery } from '../records';

export const openAccounts = kept((accounts: readonly FinAccount[]) =>
  accounts.filter(({ archived }) => !archived),
);

/** A wallet may be called "Dinheiro": "em dinheiro" asks for it, "quanto dinheiro tenho" doesn't. */
const accountIn = (accounts: readonly FinAccount[], { text }: AssistantQuery): FinAccount | null =>
  findNamed(accounts, text.replace(/(?<!\bem )\bdinheiro\b/g, ' '));

/**
 * The first two forms must end the sentence, so "quanto tenho na conta" fits but "quanto tenho que
 * pagar" doesn't. The last two may stand anywhere.
 */
const HOW_MUCH_HAVE_I =
  /\bquanto( que)?( eu)? tenho( de dinheiro| na conta| no banco)?[.,]*$|\bquanto tem na (minha )?conta[.,]*$|quanto (de )?dinheiro (eu )?tenho|tenho quanto/;

const SEE = { href: '/pessoal/contas-bancarias', cta: 'Ver contas' } as const;
export const ADD_ACCOUNT = { href: SEE.href, cta: 'Cadastrar conta' };

export const balance: AssistantIntent = {
  id: 'saldo',
  title: 'Qual é o meu saldo?',
  area: 'casa',
  // "Saldo do nubank" gets 3 - 1 = 2, below the 3 an intent needs, and leaves the field to the
  // single account with its 5.
  score: (query) =>
    (has(query, 'saldo') ? 3 : 0) +
    (HOW_MUCH_HAVE_I.test(query.s) ? 3 : 0) -
    (accountIn(query.d.accounts, query) ? 1 : 0),
  answer({ d: { accounts, txs } }) {
    const open = openAccounts(accounts);
    if (open.length === 0) {
      const a =
        'Você ainda não cadastrou contas. Cadastre a conta do banco ou a carteira para eu somar o saldo.';
      return { q: 'Saldo', a, tone: 'info', ...ADD_ACCOUNT };
    }
    const total = totalBalance(accounts, txs);
    const each = open.map(({ id, name, opening }) => `${name} ${brl(accountBalance(id, opening, txs))}`);
    // With one account the breakdown would only repeat the total.
    const parts = open.length > 1 ? `: ${list(each, 4)}` : '';
    const a = `Você tem ${brl(total)} somando ${counted(open.length, 'conta')}${parts}.`;
    return { q: 'Saldo', a, tone: total >= 0 ? 'good' : 'bad', ...SEE };
  },
  next: ['Quanto posso gastar por semana?', 'Quanto gastei este mês?', 'Quais contas vencem esta semana?'],
};

export const accountOf: AssistantIntent = {
  id: 'saldo_conta',
  title: 'Saldo de uma conta',
  area: 'casa',
  score: (query) =>
    (has(query, 'saldo', 'tenho', 'sobra') || holds(query, 'quanto tem', 'quanto ha')) &&
    accountIn(openAccounts(query.d.accounts), query)
      ? 5
      : 0,
  answer(query) {
    const { accounts, txs } = query.d;
    // Never null after a score of 5, which needs the same lookup to succeed. Called without that
    // score, this line would throw.
    const { id, name, opening } = accountIn(openAccounts(accounts), query)!;
    const amount = accountBalance(id, opening, txs);
    const a = `Na ${name} tem ${brl(amount)}.`;
    return { q: `Saldo: ${name}`, a, tone: amount >= 0 ? 'good' : 'bad', ...SEE };
  },
  next: ['Qual é o meu saldo?', 'Quais foram meus últimos gastos?'],
};
