/** Lower case without accents: "Salão" and "SALAO" are the same. */
export function fold(text?: string | null): string {
  return (text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();
}

export function digits(text?: string | null): string {
  return (text ?? '').replace(/\D/g, '');
}
