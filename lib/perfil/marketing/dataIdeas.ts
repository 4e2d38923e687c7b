/*
 * Turns figures of the business into post suggestions. Each builder looks at one figure of the
 * context and gives a template or null; `dataIdeas` runs them in the order of its array, which is
 * the priority, and drops the nulls. Without figures the result is an empty list. Numbers and the
 * product name are written in at once, while {item} and {link} stay as placeholders.
 */
import { numStr } from '@/lib/format/numbers';

import type { PostTemplate } from './bank';
import type { MarketingContext } from './records';

/** Posts that the business's own figures call for, the most urgent first. */
export const dataIdeas = (context: MarketingContext): PostTemplate[] =>
  [freeTimes, ratings, bestSeller, missedClients, birthdays]
    .map((ideaOf) => ideaOf(context))
    .filter((idea) => idea !== null);

type IdeaOf = (context: MarketingContext) => PostTemplate | null;

/**
 * An absent count is taken as 0 and gives no post. The title has its own singular: 1 gives
 * "Divulgue o horário livre", 4 gives "Divulgue 4 horários livres".
 */
const freeTimes: IdeaOf = ({ freeSlots = 0 }) =>
  freeSlots > 0
    ? {
        id: 'vagas',
        title: freeSlots === 1 ? 'Divulgue o horário livre' : `Divulgue ${freeSlots} horários livres`,
        format: 'Status do WhatsApp',
        why: 'Horário vazio é dinheiro que não volta: avise hoje.',
        caption:
          'Abriu horário! ⚡ Tenho vaga hoje/amanhã para {item}. Quem quiser, responde aqui que eu reservo: {link}',
      }
    : null;

const ratings: IdeaOf = ({ rating }) => {
  // Compares the unrounded average, so 4.46 is refused although it would display as 4.5. Two
  // ratings of 5 are too few.
  if (!rating || rating.count < 3 || rating.avg < 4.5) return null;
  // Rounds to one decimal: 4.67 becomes 46.7, then 47, then 4.7.
  const average = numStr(Math.round(rating.avg * 10) / 10);
  return {
    id: 'avaliacoes',
    title: `Mostre sua nota ${average} ⭐`,
    format: 'Post',
    why: 'Prova social: quem não te conhece confia na opinião dos clientes.',
    caption: `Nota ${average} de 5 em ${rating.count} avaliações ⭐ Obrigado a cada cliente! Venha conferir: {link}`,
  };
};

/**
 * An empty name counts as no product.
 */
const bestSeller: IdeaOf = ({ topProduct }) =>
  topProduct
    ? {
        id: 'mais-vendido',
        title: `Destaque: ${topProduct}`,
        format: 'Story',
        why: 'O que mais vende merece vitrine.',
        caption: `O queridinho da semana: ${topProduct} 🔥 Ainda tem! Peça o seu: {link}`,
      }
    : null;

/**
 * Starts at three clients. The 60 days are only wording here: `missing` arrives already counted,
 * so the text must agree with that count.
 */
const missedClients: IdeaOf = ({ missing = 0 }) =>
  missing >= 3
    ? {
        id: 'saudade',
        title: 'Chame quem sumiu',
        format: 'Story',
        why: `${missing} cliente(s) não voltam há mais de 60 dias: um post de novidade lembra de você.`,
        caption:
          'Faz tempo que você não aparece por aqui! 💚 Tem novidade esperando: {item} com carinho de sempre. ' +
          'Me chama: {link}',
      }
    : null;

/**
 * The figure is renamed to `count` because it shares its name with this function.
 */
const birthdays: IdeaOf = ({ birthdays: count = 0 }) =>
  count > 0
    ? {
        id: 'aniversario',
        title: 'Mês de aniversário com mimo',
        format: 'Status do WhatsApp',
        why: `${count} cliente(s) fazem aniversário esta semana.`,
        caption:
          'Aniversariante da semana tem mimo especial 🎂 Faz aniversário agora? ' +
          'Me avisa que tem presente no seu {item}!',
      }
    : null;
