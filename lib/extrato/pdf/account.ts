import { BANKS, bankName } from '../leitura/banks';
import { norm } from '../leitura/text';
import type { ParsedStatement } from '../records';

/** The account or card that is named after a bank. One in use goes before one that is archived. */
export function suggestAccount<Source extends { name: string; archived: boolean }>(
  sources: readonly Source[],
  bank: string | null,
): Source | null {
  const words = BANKS.find(({ id }) => id === bank)?.words;
  const matching = sources.filter(({ name }) => words?.test(norm(name)));
  return matching.find(({ archived }) => !archived) ?? matching[0] ?? null;
}

/** "Ag. 1234 · Conta •••45-6", as far as both are known. */
export function maskAccount(agency: string | null, account: string | null): string {
  const end = account?.replace(/\s/g, '').slice(-4);
  return [agency && `Ag. ${agency}`, end && `Conta •••${end}`].filter(Boolean).join(' · ');
}

/** What a new account or card is called. */
export function pdfAccountName({ bank, pdf }: Pick<ParsedStatement, 'bank' | 'pdf'>): string {
  const name = bankName(bank) ?? 'Banco';
  return pdf?.kind === 'cartao' ? `Cartão ${name}` : name;
}
