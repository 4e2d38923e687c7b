/**
 * Throws for an address that may not open outside the app. Some come from backups and from other people, and a
 * "javascript:" address would run inside it.
 */
export function checkOutside(address: string): void {
  if (!/^(https?|mailto|tel|sms|whatsapp|webcal):/i.test(address))
    throw new Error(`Not to be opened: ${address.slice(0, 40)}`);
}
