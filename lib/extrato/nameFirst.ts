import { withoutTheirBank } from './conciliacao/words/theirBank';

/**
 * A line as a person looks for it: "TRANSFERENCIA PIX REM: ANA SOUZA" begins with whom it is about. With large letters the
 * rest may be cut.
 */
export function nameFirst(written: string): string {
  const description = withoutTheirBank(written);
  const [way = ''] = WAY.exec(description) ?? [];
  return way ? `${description.slice(way.length)} · ${way.replace(/[\s:.–-]+$/, '')}` : description;
}

/** Says how the money went, which banks write first. */
const HOW =
  /(?:transfer[eê]ncia|transf|pix|ted|doc|pagamento|pagto|pgto|pag[ao]?|compra|recebid[oa]|enviad[oa]|emitid[oa]|efetuad[oa]|boleto|(?:da )?fatura|pelo|por|no|em|com|cart[aã]o|cr[eé]dito|d[eé]bito|eletr[oô]n\w*|cobran[cç]a|rem|des|fav|de|para)\b/
    .source;

/** "Pagamento de fatura" names nobody. */
const WAY = new RegExp(`^(?:${HOW}[\\s:.–-]*)+(?!${HOW})(?=\\p{L}{2})`, 'iu');
