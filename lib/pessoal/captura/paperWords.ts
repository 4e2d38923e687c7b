/** What a text says, line by line. */
export const linesOf = (text: string): string[] =>
  text
    .split(/[\r\n]+/)
    .map((line) => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);

/** Without what papers say of themselves: it names no shop, and is about nothing that was bought. */
export const withoutPaperWords = (lines: readonly string[]): string[] =>
  lines.map((line) => line.replace(PHRASES, ' ').trim()).filter((line) => !OWN_LINE.test(line));

/**
 * What tells the kind of an expense. Of a voucher that is who was paid, and the message: all else are words of its bank.
 */
export const aboutOf = (lines: readonly string[], party?: string): string =>
  (party ? [party, ...lines.filter((line) => MESSAGE.test(line))] : withoutPaperWords(lines)).join('\n');

const MESSAGE = /^(?:descri[cç][aã]o|mensagem|detalhes|motivo)(?!\p{L})/iu;

const PHRASES =
  /(?:(?:cupom|nota) fiscal (?:de |do |ao )?)?(?:consumidor )?eletr[oô]nic[ao](?= |$)(?: - (?:sat|nfc-?e))?|regi[oõ]es metropolitanas|taxas? de (?:servi|entrega)\S*/gi;

/** Slips begin with the firm of the card machine, the card, and whose copy it is; vouchers with the bank and a title. */
const OWN_LINE =
  /^(?:[\W\d]|\b(?:cielo|rede|(?:rede)?card|getnet|stone|ton|pagseguro|pagbank|mercado ?pago|point|sumup|infinite ?pay|safrapay|sipag|vero|bin|granito|sitef|payer|linx|visa|master(?:card)?|elo|hipercard|amex|cr[eé]dito|d[eé]bito|a|vista|itau?|inter|nubank|picpay|bradesco|santander|caixa|econ[oô]mica|federal|banco|comprovante|pix|com|sucesso|transfer[eê]ncia|pagamento|(?:realizad|enviad|recebid|efetuad)[oa]|compra|venda|via|d[aeo]|cliente|lojista|estab(?:elecimento)?|s\.?a\.?|nfc-?e|danfe|sat)\b)*$/i;
