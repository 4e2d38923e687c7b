import { inSteps } from '@/lib/data/inSteps';
import type { Day } from '@/lib/format/dates';

import type { ClosingBalance, ParsedStatement } from '../records';
import { unreadRow, type Unread } from '../unread';

import { detectBank } from './banks';
import { decodeEntities } from './entities';
import { isBalance } from './headers';
import { installmentIn } from './installment';
import { rowKeys, type Movement } from './keys';
import { anyDate, brNum, cleanDescription, r2 } from './text';

/** So many movements are read before touches and drawing may come between. */
const STEP = 100;

/** Reads an OFX file of either form. Banks write it loosely: tags unclosed, all in one line, without an end. */
export const parseOFX = inSteps(function* (text: string): Generator<void, ParsedStatement> {
  const [head = '', ...parts] = text.split(/<STMTTRN>/i);
  const file = tagsOf(head);
  const { BANKID = '', ACCTID = '' } = file;
  const bank = detectBank([BANKID, file.FID, file.ORG]);
  const invoice = /<CCSTMTRS>/i.test(head);
  // Some banks tell the side only by the kind, or have purchases by card above zero.
  const debits = Array.from(text.matchAll(DEBIT), ([, sign]) => sign);
  const isByKind = debits.length > 0 && !debits.includes('-');
  const unread: Unread[] = [];
  const movements: Movement[] = [];
  for (const [place, part] of parts.entries()) {
    if (place % STEP === 0) yield;
    const tags = tagsOf(part.split(/<\/STMTTRN>/i, 1)[0]!);
    if (isByKind) tags.TRNAMT = signed(tags);
    const movement = movementOf(tags, invoice);
    if (!movement) continue;
    if ('date' in movement) movements.push(movement);
    else unread.push(movement);
  }
  yield;
  return {
    format: 'ofx',
    bank,
    account: ACCTID || null,
    rows: rowKeys(movements, 'ofx', `${bank ?? BANKID}:${ACCTID}:`),
    closing: closingIn(text),
    warnings: movements.length ? [] : ['O arquivo OFX não tem lançamentos no período.'],
    unread,
    invoice,
  };
});

const DEBIT = /<TRNTYPE>\s*(?:d|debit|out)\b[^]*?<TRNAMT>\s*(-?)/gi;

/** The amount with the sign of its kind, if that tells one. */
function signed({ TRNTYPE = '', TRNAMT = '' }: Tags): string {
  const plain = TRNAMT.replace('-', '');
  if (/^(d|debit|out|payment|fee|srvchg|atm|pos|check|directdebit)$/i.test(TRNTYPE)) return `-${plain}`;
  return /^(c|credit|in|dep|directdep)$/i.test(TRNTYPE) ? plain : TRNAMT;
}

/** Behind the movements. */
function closingIn(text: string): ClosingBalance | undefined {
  const { BALAMT = '', DTASOF = '' } = tagsOf(text.slice(text.search(/<LEDGERBAL>/i)).slice(0, 300));
  // Itaú writes this amount in cents, and those of the movements in reais.
  const isInCents = /^-?\d+$/.test(BALAMT) && !/<TRNAMT>\s*-?\d+([.,]\d)?\s*[<\r\n]/i.test(text);
  const balance = r2(brNum(BALAMT) / (isInCents ? 100 : 1));
  return Number.isFinite(balance) ? { end: dayIn(DTASOF) || null, balance } : undefined;
}

type Tags = Partial<Record<string, string>>;

/** The first value of each tag. */
function tagsOf(text: string): Tags {
  const tags: Tags = {};
  for (const [, name = '', value = ''] of text.matchAll(/<([\w.]+)>\s*([^<\r\n]*)/g)) {
    tags[name.toUpperCase()] ??= decodeEntities(value).trim();
  }
  return tags;
}

/** The hour and its zone would only move the day. */
const dayIn = (moment: string): Day => anyDate(/^\d{8}/.exec(moment)?.[0] ?? moment);

/** Some banks write balances as if they were movements; these are null. */
function movementOf(tags: Tags, isInvoice: boolean): Movement | Unread | null {
  const { DTPOSTED = '', DTUSER = '', TRNAMT = '', MEMO = '', NAME = '', TRNTYPE = '' } = tags;
  const date = dayIn(DTPOSTED) || dayIn(DTUSER);
  const amount = r2(brNum(TRNAMT));
  const isNamed = MEMO.toLowerCase().includes(NAME.toLowerCase());
  const description = cleanDescription(MEMO && !isNamed ? `${MEMO} - ${NAME}` : MEMO || NAME || TRNTYPE);
  if (amount === 0 || isBalance(description)) return null;
  if (!date || !Number.isFinite(amount))
    return unreadRow([DTPOSTED, description, TRNAMT], date ? 'sem valor' : 'sem data');
  const installment = isInvoice ? installmentIn(MEMO) : null;
  return { date, amount, description, fitid: tags.FITID || null, counterpart: NAME || null, installment };
}
