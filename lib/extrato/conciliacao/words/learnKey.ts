import { cut } from '@/lib/format/cut';

import { norm } from '../../leitura/text';

/** What tells one description from others, as the words of a rule: "PIX ENVIADO 12/03 OFICINA DO ZECA" is "oficina zeca". */
export const learnKey = (description: string): string =>
  cut(tellingWords(norm(description)).slice(0, 3).join(' '), 40);

/** The words of a normalised text that say who or what, without those that banks write everywhere. */
export const tellingWords = (text: string): string[] =>
  text
    .replace(/[^a-z\s*]+/g, ' ')
    .replace(EVERYWHERE, ' ')
    .split(/\s+/)
    .filter((word) => word.length > 1);

const EVERYWHERE =
  /\b(pix|enviad[oa]|recebid[oa]|transferencia|transf|ted|doc|compra|no|na|debito|credito|cartao|pagamento|pagto|pgto|de|da|do|das|dos|para|em|com|ltda|me|eireli|sa|epp|cpf|cnpj|agencia|ag|conta|cc|n|nr|numero|id|ref|via|app|online|br|brasil)\b/g;
