import { BANKS } from '@/lib/extrato/leitura/banks';
import { MACHINES } from '@/lib/extrato/vendas/providers';
import { anyOf } from '@/lib/format/anyOf';
import { fold } from '@/lib/format/search';

/** What a text says, line by line. */
export const linesOf = (text: string): string[] =>
  text
    .normalize('NFC')
    .split(/[\r\n]+/)
    .map((line) => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);

/** Without what papers say of themselves: it names no shop, and is about nothing that was bought. */
export const withoutPaperWords = (lines: readonly string[]): string[] =>
  lines.map((line) => line.replace(PHRASES, ' ').trim()).filter((line) => !isOwnLine(line));

/**
 * What tells the kind of an expense. Of a voucher that is who was paid, and the message: all else are words of its bank.
 */
export const aboutOf = (lines: readonly string[], party?: string): string =>
  (party ? [party, ...lines.filter(isMessage)] : withoutPaperWords(lines)).join('\n');

const isMessage = (line: string): boolean => /^(?:descricao|mensagem|detalhes|motivo)\b/.test(fold(line));

const PHRASES =
  /(?:(?:cupom|nota) fiscal (?:de |do |ao )?)?(?:consumidor )?eletr[oô]nic[ao](?= |$)(?: - (?:sat|nfc-?e))?|regi[oõ]es metropolitanas|taxas? de (?:servi|entrega)\S*/gi;

/** Slips begin with the firm of the card machine, the card, and whose copy it is; vouchers with the bank and a title. */
const OWN_WORDS = anyOf([
  ...BANKS.map(({ words }) => words),
  MACHINES,
  /card|point|sipag|granito|sitef|payer|linx/,
  /visa|master(card)?|elo|hipercard|amex|credito|debito|a|vista/,
  /economica|federal|banco|comprovante|pix|com|sucesso|transferencia|pagamento/,
  /(realizad|enviad|recebid|efetuad)[oa]|compra|venda|via|d[aeo]|cliente|lojista|estab(elecimento)?/,
  /s\.?a|nfc-?e|danfe|sat/,
]);

const isOwnLine = (line: string): boolean =>
  !/[a-z]/.test(fold(line).replace(new RegExp(`\\b(${OWN_WORDS.source})\\b`, 'g'), ''));
