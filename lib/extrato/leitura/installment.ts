/** Which part of a purchase an invoice's line is, as "2/10": from "Parcela 2/10", "PARC 02/10", "2 de 10", "LOJA 02/10". */
export function installmentIn(text: string): string | null {
  const [, part, parts] = /(?:^|\bparc(?:ela)?\.? ?|\s)(\d\d?)(?:\/| de )(\d\d?)$/i.exec(text.trim()) ?? [];
  const isPart = Number(part) >= 1 && Number(part) <= Number(parts) && Number(parts) > 1;
  return isPart ? `${Number(part)}/${Number(parts)}` : null;
}
