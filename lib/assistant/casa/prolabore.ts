import type { AssistantIntent } from '../records';

const PAY = /\bpro ?-?labore\b|\b(tirar|retirar|sacar|pegar)\b.*\b(loja|negocio|empresa|salao|caixa)\b/;

/** What the business may pay its owner: the money of the household doesn't tell. */
export const prolabore: AssistantIntent = {
  id: 'prolabore',
  title: 'Quanto posso tirar do negócio?',
  area: 'negocio',
  score: ({ s }) => (PAY.test(s) ? 8 : 0),
  answer: () => ({
    q: 'Quanto posso tirar do negócio',
    a: 'Depende do que o negócio ganhou no mês. Em MEI e pró-labore está quanto tirar sem apertar o caixa.',
    tone: 'info',
    href: '/pessoal/mei',
    cta: 'Ver pró-labore',
  }),
  next: ['Qual o lucro do negócio?', 'Quanto posso gastar?'],
};
