/** Why the phone's contacts can't be read, and what helps. */
export const REFUSALS = {
  denied: 'Sem permissão, não dá para ler os contatos. Toque de novo para permitir.',
  blocked: 'A permissão de Contatos está desligada. Ligue em Ajustes do aparelho › Velmora › Contatos.',
  failed: 'Não foi possível ler os contatos.',
} as const;

export type Refusal = keyof typeof REFUSALS;
