/** A common way to save, as the comparison shows it. */
export interface SavingsOption {
  id: string;
  /** The lesson that explains it. */
  lesson: string;
  name: string;
  /** What it is and whom it suits. */
  line: string;
  /** Can I take it out whenever I want? */
  liquidity: string;
  /** Who pays if the bank doesn't? */
  guarantee: string;
  tax: string;
}

export const OPTIONS: readonly SavingsOption[] = [
  {
    id: 'poupanca',
    lesson: 'poupanca',
    name: 'Poupança',
    line: 'A mais conhecida e simples, para quem quer começar sem abrir nada novo, embora costume render menos.',
    liquidity: 'Sim (rende no aniversário)',
    guarantee: 'FGC',
    tax: 'Isenta',
  },
  {
    id: 'tesouro',
    lesson: 'tesouro',
    name: 'Tesouro Selic',
    line: 'Um empréstimo ao governo federal que acompanha a Selic, muito usado para a reserva de emergência.',
    liquidity: 'Sim, em dia útil',
    guarantee: 'Governo federal',
    tax: 'IR sobre o rendimento',
  },
  {
    id: 'cdb',
    lesson: 'cdb',
    name: 'CDB com liquidez diária (100% do CDI ou mais)',
    line: 'Um empréstimo ao banco que acompanha o CDI, para o dinheiro que precisa ficar à mão.',
    liquidity: 'Sim',
    guarantee: 'FGC até R$ 250 mil',
    tax: 'IR sobre o rendimento',
  },
  {
    id: 'lci',
    lesson: 'lci-lca',
    name: 'LCI / LCA',
    line: 'Um empréstimo ao banco sem imposto de renda, para o dinheiro que pode esperar alguns meses.',
    liquidity: 'Não (tem carência)',
    guarantee: 'FGC',
    tax: 'Isenta',
  },
];
