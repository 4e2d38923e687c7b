import type { Entry } from './entry';

/** The lines among which movements stand: without summaries, receipts and what is still to come. */
export function withoutRest(entries: readonly Entry[]): Entry[] {
  const kept: Entry[] = [];
  let section: 'summary' | 'other' | 'slip' | null = null;
  let [start, hasMovement, isTitled] = [0, false, false];
  for (const [place, entry] of entries.entries()) {
    const { kind, amounts, label, date } = entry;
    const isMovement = kind === 'movement' && (!!date || isTitled);
    if (date) isTitled = !isMovement;
    if (section === 'slip' && (entry.page !== entries[place - 1]!.page || kind === 'columns')) section = null;
    if (amounts.length === 0 && hasMovement) {
      if (OTHER.test(label)) section = 'other';
      else if (SLIP.test(label) && !section) section = 'slip';
      else if (SUMMARY.test(label) && !section) [section, start, isTitled] = ['summary', kept.length, false];
    }
    // A statement of several months has a summary above each, and receipts below.
    if (section === 'summary' ? isMovement : OPENING.test(label)) section = null;
    if (hasMovement && FUTURE.test(label) && isAhead(entries, place)) section = 'other';
    if (section === 'summary' ? amounts.length > 0 && kind !== 'balance' : section) continue;
    hasMovement ||= isMovement;
    kept.push(entry);
  }
  return section === 'summary' ? kept.slice(0, start) : kept;
}

/** Whether the next movement is of a later day than all before. */
function isAhead(entries: readonly Entry[], place: number): boolean {
  const next = entries.slice(place + 1).find(({ date, amount }) => date && amount);
  return !!next && entries.slice(0, place).every(({ date }) => !date || date < next.date!);
}

/** Beside it may stand what they come to. */
const FUTURE = /^lancamentos futuros/;
/** The slip by which an invoice is paid, and the card's limits, have days and amounts of their own. */
const SLIP = /^data do documento|^recibo do pagador|^ficha de compensacao|^limites$/;
/** Movements have days there too, but happened already or are still to come. */
const OTHER =
  /^comprovantes de pagamento|^saldos por periodo|(lancamentos|movimentos) futuros|proximas faturas|^(parcelamentos )?proxima fatura$/;
const SUMMARY = /^(resumo|informacoes adicionais)\b/;
const OPENING = /^saldo (ant\b|anterior|inicial|em \d)/;
