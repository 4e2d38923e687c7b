/** Everyday words that are near to another one of ours: "devo" is no mistyped "deve". Without accents. */
export const RIGHT_WORDS: ReadonlySet<string> = new Set(
  'devo estou manha banho mercado posto medico salao pago bolo livro nova feriado conto venho marca'.split(
    ' ',
  ),
);
