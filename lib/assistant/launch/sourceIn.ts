import { kept } from '@/lib/data/kept';
import { BANKS, detectBank } from '@/lib/extrato/leitura/banks';
import { findAll, type Found, type Word } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import type { FinAccount, FinCard } from '@/lib/pessoal/records';

import { openAccounts } from '../casa/accounts';
import { findNamed } from '../language/findNamed';
import type { AssistantContext, MoneySource } from '../records';

const openCards = kept((cards: readonly FinCard[]) => cards.filter(({ archived }) => !archived));

/** Shops are called like banks ("no mercado" is no Mercado Pago), so a name counts only right behind such a word. */
const by = (words: string): RegExp =>
  new RegExp(
    String.raw`\b(?:(?:n[ao]|em|com|com [ao]|pel[ao]|d[ao]) )?(?:minha |meu )?(?:${words})\b(?: d[aeo])?(?: (?!n[ao]s?\b|em\b|com\b)[a-z0-9]+){0,2}`,
    'g',
  );
const ACCOUNT = by('cartao de debito|debito|conta corrente|conta');
/** "100 de crédito no celular" is for calls. */
const CARD = by('cartao de credito|cartao(?! de debito)|(?<!\\bde )credito');
const CASH = /\bem dinheiro(?: vivo)?\b|\b(?:da|na|pela) (?:minha )?carteira\b/g;
const LEADS = /^(?:n[ao]|em|com|[ao]|pel[ao]|d[aeo]|minha|meu|cartao|credito|debito|conta|corrente)$/;

/** The account or the card that money went by, as far as a sentence says it. Instalments are a card's. */
export function sourceIn(
  words: readonly Word[],
  { accounts, cards = [] }: Pick<AssistantContext, 'accounts' | 'cards'>,
  inParts = false,
): Found<MoneySource> | undefined {
  const open = openAccounts(accounts);
  const byAccount = findAll(words, ACCOUNT).map((said) => named(said, open));
  const account = byAccount.find(({ item }) => item);
  if (account) return { value: { kind: 'account', id: account.item?.id }, used: account.used };
  const [cash] = findAll(words, CASH);
  const wallet = cash && open.find(({ kind }) => kind === 'carteira');
  if (wallet) return { value: { kind: 'account', id: wallet.id }, used: cash.used };
  const debit = byAccount.find(({ used }) => used.some(({ bare }) => bare === 'debito'));
  if (debit) {
    const called = calledIn(words, open, 'n[ao]|pel[ao]|com [ao]');
    return {
      value: { kind: 'account', id: called?.value.id },
      used: [...debit.used, ...(called?.used ?? [])],
    };
  }

  const usable = openCards(cards);
  const [card] = findAll(words, CARD).map((said) => named(said, usable));
  if (!card || usable.length === 0) return calledLike(words, inParts ? [] : open, usable);
  const { id } = card.item ?? (usable.length === 1 ? usable[0]! : {});
  return { value: { kind: 'card', id }, used: card.used };
}

function named<Item extends { name: string }>(said: Found<string>, items: readonly Item[]) {
  const item = findNamed(items, said.value.replace(/^.*\b(?:conta|debito|cartao|credito)\b/, ''));
  const name = norm(item?.name ?? '').split(' ');
  return { item, used: said.used.filter(({ bare }) => LEADS.test(bare) || name.includes(bare)) };
}

/** "No nubank" may be the account or the card, where both are called so. */
function calledLike(
  words: readonly Word[],
  accounts: readonly FinAccount[],
  cards: readonly FinCard[],
): Found<MoneySource> | undefined {
  const [account, card] = [calledIn(words, accounts), calledIn(words, cards)];
  const found = account ?? card;
  if (!found || (account && card)) return undefined;
  return { value: { kind: account ? 'account' : 'card', id: found.value.id }, used: found.used };
}

/** What is called by its whole name, or like its bank, behind "no" or another such word. */
export function calledIn<Item extends { name: string }>(
  words: readonly Word[],
  items: readonly Item[],
  lead = 'n[ao]|pel[ao]',
): Found<Item> | undefined {
  // "No caixa" lies the money of the shop.
  const behind = new RegExp(
    String.raw`\b(?!no caixa\b)(?:${lead}) (?:minha |meu )?(?:conta |banco )?(?=\w)`,
    'g',
  );
  for (const { after, used } of findAll(words, behind)) {
    for (const value of items) {
      const name = nameAtStart(value.name, after);
      const start = words.indexOf(used.at(-1)!) + 1;
      if (name) return { value, used: [...used, ...words.slice(start, start + name.split(' ').length)] };
    }
  }
  return undefined;
}

function nameAtStart(name: string, text: string): string | undefined {
  const whole = norm(name).replace(/^(?:conta|banco|cartao) /, '');
  if (`${text} `.startsWith(`${whole} `)) return whole;
  const id = detectBank([name]);
  const called = BANKS.find((bank) => bank.id === id)?.words.exec(text);
  return called?.index === 0 ? called[0] : undefined;
}
