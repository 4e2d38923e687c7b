/** A line never breaks between a minus, "R$" and the number. */
export const wholeAmounts = (text: string): string =>
  text.replaceAll('R$ ', 'R$\u00a0').replaceAll('-R$', '-\u2060R$');

/** Whether a text is one amount and nothing else. */
export const isAmount = (text: string): boolean => /^[-+−]? ?R\$ [\d.,•]+$/.test(text);
