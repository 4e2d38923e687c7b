// Categories that mean something to the app; the others are only names.

/** Pays the invoice of a card. Not in the lists, like `SAVED`: no form offers it. */
export const PAY_CARD = 'Pagamento de fatura';
/** Put into a goal: it left the account, but it isn't spent. */
export const SAVED = 'Metas';
/** The monthly tax of a MEI. */
export const DAS = 'DAS MEI';
/** What a professional takes home of what the business earns. */
export const PROLABORE = 'Pró-labore';
/** Where an entry without a category counts. */
export const OTHERS = 'Outros';

export const CAT_DESPESA = [
  'Moradia',
  'Mercado',
  'Alimentação',
  'Transporte',
  'Combustível',
  'Saúde',
  'Educação',
  'Lazer',
  'Contas da casa',
  'Assinaturas',
  'Roupas',
  'Impostos',
  DAS,
  'Fornecedores',
  'Aluguel do espaço',
  'Tarifas bancárias',
  'Taxas da maquininha',
  'Pix enviado',
  'Cartão de crédito',
  'Empréstimos e financiamentos',
  'Seguros',
  'Apostas e loterias',
  OTHERS,
] as const;

/** What a business takes in without earning it: borrowed, grown at the bank, or given back. */
const NOT_EARNED = ['Empréstimo ou saque no cartão', 'Rendimentos', 'Reembolso'] as const;

export const isRevenue = (category?: string | null): boolean => !NOT_EARNED.some((name) => name === category);

export const CAT_RECEITA = [
  PROLABORE,
  'Salário',
  'Serviços',
  'Vendas',
  'Vendas (maquininha)',
  'Pix recebido',
  'Apps de corrida/entrega',
  ...NOT_EARNED,
  OTHERS,
] as const;

/** What a form offers for an entry. */
export const categoriesOf = (type: 'receita' | 'despesa' | 'transferencia'): readonly string[] =>
  type === 'receita' ? CAT_RECEITA : CAT_DESPESA;
