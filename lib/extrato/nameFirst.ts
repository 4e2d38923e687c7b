/**
 * A line as a person looks for it: "TRANSFERENCIA PIX REM: ANA SOUZA" begins with whom it is about. With large letters the
 * rest may be cut.
 */
export function nameFirst(description: string): string {
  const [way = ''] = WAY.exec(description) ?? [];
  return way ? `${description.slice(way.length)} · ${way.replace(/[\s:.–-]+$/, '')}` : description;
}

/** How the money went, which banks write first. */
const WAY =
  /^(?:(?:transfer[eê]ncia|transf|pix|ted|doc|pagamento|pagto|pgto|compra|recebid[oa]|enviad[oa]|pelo|por|no|com|cart[aã]o|cr[eé]dito|d[eé]bito|eletr[oô]n\w*|cobran[cç]a|rem|des|fav|de|para)\b[\s:.–-]*)+(?=\p{L}{2})/iu;
