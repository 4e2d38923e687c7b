/** Stands under every page that speaks of saving. */
export const DISCLAIMER_SHORT = 'Educação financeira, não recomendação. A decisão é sua.';

export const DISCLAIMER = [
  'O conteúdo do Velmora é educativo e informativo: não é recomendação, consultoria nem oferta de investimento.',
  'As simulações usam as taxas do dia e contas simplificadas, por isso o resultado real será diferente.',
  'Rendimento passado não garante rendimento futuro.',
  'Compare as condições de cada instituição antes de decidir.',
  'Para uma orientação pessoal, procure um profissional registrado na CVM (Comissão de Valores Mobiliários).',
  'O Velmora não recebe nada de bancos nem de corretoras.',
].join(' ');

/** The school explains and compares; it never says what to buy and promises nothing. Its tests look for these. */
export const FORBIDDEN: readonly RegExp[] = [
  /\binvista\b/i,
  /\binvistam\b/i,
  /\baplique\b/i,
  /\brecomendamos\b/i,
  /\brecomendo\b/i,
  /\bgarantid[oa]s?\b/i,
  /melhor investimento/i,
  /você vai ganhar/i,
  /faça agora/i,
  /lucro certo/i,
];
