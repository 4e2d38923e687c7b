import type { FormField } from '@/lib/data/records';

/** What a client has answered, by question. */
export type Answers = Record<string, string>;

/** What is wrong with the first answer that can't stay so; null when all can. */
export function validateAnswers(fields: readonly FormField[], answers: Answers): string | null {
  for (const field of fields) {
    const answer = answers[field.id]?.trim() ?? '';
    const wrong = answer ? refusal(field, answer) : field.required && 'Responda';
    if (wrong) return `${wrong}: ${field.label}`;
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
