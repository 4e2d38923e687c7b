import type { FormField } from '@/lib/data/records';

/** What a client has answered, by question. */
export type Answers = Record<string, string>;

export interface WrongAnswer {
  /** Of the question. */
  id: string;
  text: string;
}

/** The first answer that can't stay as it is; null when all can. */
export function validateAnswers(fields: readonly FormField[], answers: Answers): WrongAnswer | null {
  for (const field of fields) {
    const answer = answers[field.id]?.trim() ?? '';
    const wrong = answer ? refusal(field, answer) : field.required && 'Responda';
    if (wrong) return { id: field.id, text: `${wrong}: ${field.label}` };
  }
  return null;
}

function refusal({ type, options }: FormField, answer: string): string | false {
  switch (type) {
    case 'escolha':
      return options !== undefined && !options.includes(answer) && 'Resposta inválida';
    case 'numero':
      return !/^-?\d+([.,]\d+)?$/.test(answer) && 'Digite um número';
    case 'data':
      return !/^\d\d\/\d\d\/\d{4}$/.test(answer) && 'Data no formato DD/MM/AAAA';
    case 'simnao':
      return answer !== 'Sim' && answer !== 'Não' && 'Responda Sim ou Não';
    default:
      return false;
  }
}
