import { anyOf } from '@/lib/format/anyOf';

import { norm } from './text';

export interface Bank {
  id: string;
  name: string;
  /** Its numbers among all banks, as files write them. */
  codes: readonly string[];
  /** Tells it in a normalised text, also in what people call their accounts there. */
  words: RegExp;
}

/** The first one found counts where a text names two. */
export const BANKS: readonly Bank[] = [
  // Some files name their bank nowhere, but nobody else has such columns.
  bank('nubank', 'Nubank', '260', /nubank|roxinho|(^|conta |cartao )nu\b|\bnu (pagamentos|financeira)/),
  bank('itau', 'Itaú', '341', /\bitau(card| unibanco)?\b|ag\.\/origem valor/),
  bank('bradesco', 'Bradesco', '237', /bradesco/),
  bank('bb', 'Banco do Brasil', '001', /banco do brasil|\bbb\b|n. documento valor tipo lancamento/),
  // People call their own cash books so, too: "Fluxo de caixa", "Caixa do salão".
  bank(
    'caixa',
    'Caixa',
    '104',
    /caixa econ|extrato (d[ao] )?caixa|(?<!\b(livro|meu|d[eo]) )\bcaixa\b(?! (d[aeo]s?|diario)\b)|\bcef\b/,
  ),
  bank('santander', 'Santander', '033', /santander/),
  bank('inter', 'Inter', '077', /banco inter|\binter\b|data lancamento historico descricao valor saldo/),
  bank('c6', 'C6 Bank', '336', /\bc6\b|final do cartao categoria descricao parcela/),
  bank('mercadopago', 'Mercado Pago', '323', /mercado ?pago|release_date transaction_type/),
  bank('picpay', 'PicPay', '380', /picpay/),
  bank('pagbank', 'PagBank', '290', /pagbank|pagseguro/),
  bank('sicoob', 'Sicoob', '756', /sicoob/),
  bank('sicredi', 'Sicredi', '748', /sicredi/),
  bank('stone', 'Stone', '197', /\bstone\b/),
  bank('cora', 'Cora', '403', /\bcora\b/),
  bank('btg', 'BTG', '208', /\bbtg\b/),
];

/** All of them, in a line of another bank. */
export const BANK_NAMES = new RegExp(anyOf(BANKS.map(({ words }) => words)), 'g');

/** The bank that the first telling text names, by name or by number. */
export function detectBank(texts: readonly (string | null | undefined)[]): string | null {
  for (const text of texts) {
    const name = norm(text);
    const found = name && BANKS.find(({ codes, words }) => codes.includes(name) || words.test(name));
    if (found) return found.id;
  }
  return null;
}

export const bankName = (id?: string | null): string | null =>
  BANKS.find((bank) => bank.id === id)?.name ?? null;

/** Files write the number of three digits also with four, or without its zeros. */
function bank(id: string, name: string, code: string, words: RegExp): Bank {
  return { id, name, codes: [...new Set([code, `0${code}`, String(Number(code))])], words };
}
