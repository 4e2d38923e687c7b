import { PAYS_INVOICE } from '../launch/parseLaunch';
import type { AssistantIntent } from '../records';

export const invoice: AssistantIntent = {
  id: 'fatura',
  title: 'Como pago a fatura do cartão?',
  area: 'casa',
  score: ({ text }) => (PAYS_INVOICE.test(text) ? 8 : 0),
  answer: () => ({
    q: 'Fatura do cartão',
    a: 'Marque o pagamento em Cartões: as compras já contam como gasto, e a fatura não conta de novo.',
    tone: 'info',
    href: '/cartoes',
    cta: 'Ver cartões',
  }),
  next: ['Quais contas vencem esta semana?', 'Quanto gastei este mês?'],
};
