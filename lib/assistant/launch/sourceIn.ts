import { keepLast } from '@/lib/data/keepLast';
import { findAll, type Found, type Word } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import type { FinCard } from '@/lib/pessoal/records';

import { openAccounts } from '../casa/accounts';
import { findNamed } from '../language/findNamed';
import type { AssistantContext, MoneySource } from '../records';

const openCards = keepLast((cards: readonly FinCard[]) => cards.filter(({ archived }) => !archived));

/** Shops are called like banks ("no mercado" is no Mercado Pago), so a name counts only right behind such a word. */
const by = (words: string): RegExp =>
  new RegExp(
    String.raw`\b(?:(?:n[ao]|em|com|com [ao]|pel[ao]|d[ao]) )?(?:minha |meu )?(?:${words})\b(?: d[aeo])?(?: (?!n[ao]s?\b|em\b|com\b)[a-z0-9]+){0,2}`,
    'g',
  );
const ACCOUNT = by('cartao de debito|debito|conta corrente|conta');
const CARD = by('cartao de credito|cartao(?! de debito)|credito');
const CASH = /\bem dinheiro(?: vivo)?\b|\b(?:da|na|pela) (?:minha )?carteira\b/g;
const LEADS = /^(?:n[ao]|em|com|[ao]|pel[ao]|d[aeo]|minha|meu|cartao|credito|debito|conta|corrente)$/;

/** The account or the card that money went by, as far as a sentence says it. */
export function sourceIn(
  words: readonly Word[],
  { accounts, cards = [] }: Pick<AssistantContext, 'accounts' | 'cards'>,
): Found<MoneySource> | undefined {
  const open = openAccounts(accounts);
  const byAccount = findAll(words, ACCOUNT).map((said) => named(said, open));
  const account = byAccount.find(({ item }) => item);
  if (account) return { value: { kind: 'account', id: account.item?.id }, used: account.used };
  const [cash] = findAll(words, CASH);
  const wallet = cash && open.find(({ kind }) => kind === 'carteira');
  if (wallet) return { value: { kind: 'account', id: wallet.id }, used: cash.used };
  const debit = byAccount.find(({ used }) => used.some(({ bare }) => bare === 'debito'));
  if (debit) return { value: { kind: 'account' }, used: debit.used };

  const usable = openCards(cards);
  const [card] = findAll(words, CARD).map((said) => named(said, usable));
  if (!card || usable.length === 0) return undefined;
  const { id } = card.item ?? (usable.length === 1 ? usable[0]! : {});
  return { value: { kind: 'card', id }, used: card.used };
}

function named<Item extends { name: string }>(said: Found<string>, items: readonly Item[]) {
  const item = findNamed(
    items,
    ({ name }) => name,
    said.value.replace(/^.*\b(?:conta|debito|cartao|credito)\b/, ''),
  );
  const name = norm(item?.name ?? '').split(' ');
  return { item, used: said.used.filter(({ bare }) => LEADS.test(bare) || name.includes(bare)) };
}
