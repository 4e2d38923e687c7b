/** Who only keeps the household in order. */
export const ONLY_HOME = 'Só a vida pessoal';

/** The trades offered at once; each has its option among the professions. */
const TRADES = [
  'Manicure',
  'Barbeiro(a)',
  'Cabeleireiro(a)',
  'Loja / comércio',
  'Comida e doces',
  'Diarista',
  'Saúde e terapias',
  'Aulas e consultoria',
];

export const QUICK_PROFS = [ONLY_HOME, ...TRADES];
