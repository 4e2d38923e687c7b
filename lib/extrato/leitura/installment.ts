/** Which part of a purchase an invoice's line is, as "2/10": in "PARC 02/10 LOJA" or at the end of "LOJA 2 de 10". */
export function installmentIn(text: string): string | null {
  const [, part, parts] = MARKED.exec(text) ?? LAST.exec(text) ?? [];
  const isPart = Number(part) >= 1 && Number(part) <= Number(parts) && Number(parts) > 1;
  return isPart ? `${Number(part)}/${Number(parts)}` : null;
}

const MARKED = /\bparc(?:ela)?\.? ?(\d\d?)(?:\/| de )(\d\d?)\b/i;
const LAST = /(?:^|\s)(\d\d?)(?:\/| de )(\d\d?)\s*$/;
