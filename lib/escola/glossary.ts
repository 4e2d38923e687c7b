/**
 * Explains the terms of the course in one sentence each and ties each term to the lesson that
 * tells more. The three parts are read by position, so their order matters, and the third must be
 * the id of an existing lesson. `entryOf` takes the first entry whose name is the term or starts
 * with it and a space, case and accents included: "LCI" finds "LCI / LCA", while "LCA" finds
 * nothing and gives undefined. Amounts such as the R$ 250 mil are plain text, repeated in the
 * lessons.
 */
export type GlossaryEntry = readonly [term: string, definition: string, lesson: string];

/** By the alphabet. */
export const GLOSSARY: readonly GlossaryEntry[] = [
  ['CDB', 'Empréstimo que você faz a um banco, que devolve o dinheiro com juros.', 'cdb'],
  ['CDI', 'Taxa dos empréstimos entre bancos, logo abaixo da Selic e régua da renda fixa.', 'cdi'],
  ['FGC', 'Fundo que devolve até R$ 250 mil por pessoa e instituição se o banco quebrar.', 'fgc'],
  ['Inflação (IPCA)', 'Alta geral dos preços, que o IPCA mede todo mês.', 'inflacao'],
  ['IOF', 'Imposto sobre o rendimento de quem tira de um CDB ou do Tesouro antes de 30 dias.', 'liquidez'],
  [
    'IR (Imposto de Renda)',
    'Imposto que, no CDB e no Tesouro, pega só o rendimento: de 22,5% a 15%, conforme o tempo.',
    'tesouro',
  ],
  ['Juros compostos', 'Juros que rendem também sobre os juros anteriores.', 'juros-compostos'],
  ['LCI / LCA', 'Empréstimos a um banco, sem imposto de renda e com prazo mínimo para sacar.', 'lci-lca'],
  ['Liquidez diária', 'Poder tirar o dinheiro em qualquer dia útil.', 'liquidez'],
  [
    'Poupança',
    'Conta simples e sem imposto, que rende uma vez por mês, no aniversário do depósito.',
    'poupanca',
  ],
  ['Reserva de emergência', 'Alguns meses de gastos guardados só para imprevistos.', 'reserva'],
  ['Selic', 'Taxa básica de juros do país, decidida pelo Banco Central.', 'selic'],
  ['Tesouro Selic', 'Empréstimo ao governo federal que rende conforme a Selic.', 'tesouro'],
  ['TR', 'Pequena taxa do Banco Central que se soma ao rendimento da poupança.', 'poupanca'],
];

/** The entry of a term, which may be followed by more: "IR" finds "IR (Imposto de Renda)". */
export const entryOf = (term: string): GlossaryEntry | undefined =>
  GLOSSARY.find(([name]) => name === term || name.startsWith(`${term} `));
