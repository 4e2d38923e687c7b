import { anyOf } from '@/lib/format/anyOf';
import { cut } from '@/lib/format/cut';

import { norm } from '../../leitura/text';

/**
 * What tells one description from others, as the words of a rule: "PIX ENVIADO 12/03 OFICINA DO ZECA" is "oficina zeca".
 * Of "ENVIO PIX" nothing is left: it would stand for all that is sent.
 */
export function learnKey(description: string): string {
  const words = tellingWords(norm(description));
  const payee = words.findIndex((word) => !BEFORE_PAYEE.test(word));
  return payee < 0 ? '' : cut(words.slice(payee, payee + 3).join(' '), 40);
}

/** The words of a normalised text that say who or what, without those that banks write everywhere. */
export const tellingWords = (text: string): string[] =>
  text
    .replace(/[^a-z\s*]+/g, ' ')
    .replace(EVERYWHERE, ' ')
    .split(/\s+/)
    .filter((word) => word.length > 1);

/** What banks write before the payee, or in place of one. Only what is learned begins behind it: rules may have such words. */
const BEFORE_PAYEE = anyOf([
  /^(envio|receb(imento)?|entrada|emit(ido)?|efetuad[oa]|realizad[oa]|outra|if|contas|dif|titularidade|chave|tef|cp)$/,
  /^(qr|code|qrcode|estatico|dinamico|des|dest|fav|favorecido|rem|remetente|estabelecimento|pelo|pela|por)$/,
  /^(cred|deb|pag|pago|boleto|titulo|cobranca|outros|bancos|eletron(ico)?|aut(om\w*)?|liq|comp|externo|x+|elo|visa|master(card)?|maestro)$/,
]);

const EVERYWHERE =
  /\b(pix|enviad[oa]|recebid[oa]|transferencia|transf|ted|doc|compra|no|na|debito|credito|cartao|pagamento|pagto|pgto|de|da|do|das|dos|para|em|com|ltda|me|eireli|sa|epp|cpf|cnpj|agencia|ag|conta|cc|n|nr|numero|id|ref|via|app|online|br|brasil)\b/g;
