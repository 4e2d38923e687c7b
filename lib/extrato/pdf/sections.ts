import type { Entry } from './entry';
import { isNoMovement } from './titles';

/** The lines among which movements stand: without summaries, receipts and what is still to come. */
export function withoutRest(entries: readonly Entry[]): Entry[] {
  const kept: Entry[] = [];
  let section: 'summary' | 'other' | null = null;
  let [start, hasMovement, isTitled] = [0, false, false];
  for (const entry of entries) {
    const { amounts, amount, label, date } = entry;
    const isBalance = BALANCE.test(label);
    const isMovement = !!amount && !isNoMovement(label, date) && (!!date || isTitled);
    if (date) isTitled = !isMovement;
    if (amounts.length === 0 && hasMovement) {
      if (OTHER.test(label)) section = 'other';
      else if (SUMMARY.test(label) && !section) [section, start, isTitled] = ['summary', kept.length, false];
    }
    // A statement of several months has a summary above each, and receipts below.
    if (section === 'summary' ? isMovement : OPENING.test(label)) section = null;
    if (section === 'other' || (section === 'summary' && amounts.length > 0 && !isBalance)) continue;
    hasMovement ||= isMovement;
    kept.push(entry);
  }
  return section === 'summary' ? kept.slice(0, start) : kept;
}

/** Movements have days there too, but happened already or are still to come. */
const OTHER =
  /^comprovantes de pagamento|^saldos por periodo|(lancamentos|movimentos) futuros|proximas faturas|^proxima fatura$/;
const SUMMARY = /^(resumo|informacoes adicionais)\b/;
const OPENING = /^saldo (ant\b|anterior|inicial|em \d)/;
export const BALANCE = /^(saldo|s a l d o)\b/;
