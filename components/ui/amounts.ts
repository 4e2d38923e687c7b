/** A line never breaks between a minus, "R$" and the number, and none begins with the dot or arrow that joins two parts. */
export const unbroken = (text: string): string =>
  text
    .replaceAll('R$ ', 'R$\u00a0')
    .replaceAll('-R$', '-\u2060R$')
    .replace(/ (?=[·›] )/g, '\u00a0');

/** Whether a text is one amount and nothing else. */
export const isAmount = (text: string): boolean => /^[-+−]? ?R\$ [\d.,•]+$/.test(text);
