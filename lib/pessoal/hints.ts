import { DAS, type CAT_DESPESA } from './categories';
import { isMeiTax } from './mei/tax';

/** What people name in place of a category, the first row that fits counting. */
const HINTS: [category: (typeof CAT_DESPESA)[number], words: string][] = [
  [
    'Mercado',
    'mercado|mercadinho|supermercado|feira|hortifruti|acougue|padaria|atacadao|assai|carrefour|compras de casa|materia(?:l|is) de limpeza',
  ],
  [
    'Alimentação',
    'ifood|rappi|restaurante|lanchonete|lanche|almoco|janta|jantar|pizza|pizzaria|hamburguer|burger|comida|' +
      'delivery|cafe|almocei|jantei',
  ],
  ['Combustível', 'gasolina|abasteci|tanque|combustivel|posto|etanol|alcool|diesel|shell|ipiranga'],
  [
    'Transporte',
    'uber|99(?! dia)|99pop|onibus|metro(?!s)|trem|taxi|passagem|passagens|estacionamento|pedagio|transporte',
  ],
  [
    'Saúde',
    'farmacia|drogaria|remedio|medico|medica|consulta|exame|dentista|clinica|hospital|laboratorio|unimed|hapvida|plano de saude',
  ],
  ['Moradia', 'aluguel|condominio|iptu|materia(?:l|is) de construcao'],
  [
    'Contas da casa',
    'luz|energia|agua|internet|celular|telefone|gas|coelba|enel|cemig|embasa|sabesp|claro|vivo|tim',
  ],
  [
    'Assinaturas',
    'netflix|spotify|disney|globoplay|youtube|icloud|google one|prime|hbo|assinatura|streaming',
  ],
  ['Educação', 'escola|materia(?:l|is) escolar(?:es)?|faculdade|curso|livro|udemy|alura'],
  ['Lazer', 'cinema|bar|show|viagem|viagens|hotel|airbnb|ingresso|passeio|lazer'],
  ['Roupas', 'roupa|sapato|tenis|calca|camisa|camiseta'],
  ['Fornecedores', 'fornecedor|fornecedores|material|materiais|estoque|mercadoria|insumo'],
  ['Impostos', 'parcelamento (d[aeo] )?(das|mei|simples)'],
  [DAS, 'mei'],
  ['Impostos', 'imposto|tributo'],
];

const ROWS = HINTS.map(([category, words]) => [category, new RegExp(`\\b(${words})s?\\b`)] as const);

/** "Segunda-feira" is no day at the market. */
const WEEKDAY = /\b(segunda|terca|quarta|quinta|sexta)[ -]feira\b/g;

/** "Das" is also an everyday word, "of the". */
const TAX = /\b(o|do|de|no|com|meu|guia|pago|paguei) das\b|\bdas vence|\bdas( mei)?\W*$/;

/** Whether normalised words speak of the monthly tax of a MEI. */
export const namesMeiTax = (words: string): boolean => TAX.test(words) || isMeiTax(words);

/** The category that normalised words point to. Only whole words count: a "barbeador" is bought in no "bar". */
export function hintedCategory(text: string): string | null {
  const words = text.replace(WEEKDAY, ' ');
  const [category] = ROWS.find(([, hints]) => hints.test(words)) ?? [];
  return category ?? (namesMeiTax(words) ? DAS : null);
}
