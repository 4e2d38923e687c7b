/*
 * Stores ready-made posts in two sets: `GENERIC`, which suits any trade, and `WEEKDAY_THEMES`,
 * with two ideas for each of the seven days. Four posts are constants because both sets contain
 * the same object; the others are written in place. Captions keep placeholders such as {item} and
 * {link}, and some have no {link}, or no placeholder at all, as in 'enquete'. Position carries
 * meaning in both arrays: the days run from Domingo at 0 to Sábado at 6, the numbering of
 * JavaScript's `getDay`. An id does not identify one text: 'antes-depois' appears in both sets
 * with different captions and formats.
 */
import type { MarketingIdea } from './records';

/** A post whose caption `fillCaption` still has to fill. */
export type PostTemplate = Omit<MarketingIdea, 'hashtags'>;

/**
 * Opens both `GENERIC` and the ideas of Terça, so an edit shows in both places. {item} stands in
 * the middle of the sentence, after "para", so its value has to read as a noun phrase without a
 * full stop.
 */
const BACKSTAGE: PostTemplate = {
  id: 'bastidores',
  title: 'Bastidores do seu dia',
  format: 'Story',
  why: 'Mostrar como você trabalha cria confiança antes da primeira visita.',
  caption:
    'Um pouquinho dos bastidores por aqui 🎬 Preparando tudo para {item} com capricho. Vem também: {link}',
};

/**
 * {cidade} follows {item} without a space, so its value must bring its own space and preposition:
 * ' em Recife' gives "Trabalho com cortes em Recife e o meu foco…". An empty value also reads
 * well: "Trabalho com cortes e o meu foco…". It is fourth in `GENERIC` and first on Sábado.
 */
const WHO_I_AM: PostTemplate = {
  id: 'quem-sou',
  title: 'Apresente-se',
  format: 'Post',
  why: 'Gente compra de gente: quem chegou agora precisa saber quem você é.',
  caption:
    'Prazer, eu sou {nome}! 👋 Trabalho com {item}{cidade} e o meu foco é você sair satisfeito(a). ' +
    'Conta pra mim: como posso te ajudar? {link}',
};

/**
 * "Garanta a sua" refers to "condição", not to {item}, so the caption stays grammatical whatever
 * the gender of the item. The text promises "só nesta semana", although the post is also fifth in
 * `GENERIC` and so not tied to Sexta, where it comes first.
 */
const OFFER: PostTemplate = {
  id: 'oferta',
  title: 'Oferta da semana',
  format: 'Status do WhatsApp',
  why: 'Uma oferta com prazo ajuda quem está em dúvida a decidir.',
  caption: 'Só nesta semana: condição especial para {item} 💥 Garanta a sua: {link}',
};

/**
 * Has no {link}: the reader is asked to tag someone or pass the contact on, not to book. Code that
 * handles captions therefore can't count on finding that placeholder. It closes `GENERIC` and
 * comes second on Quinta, after the client's testimonial.
 */
const REFERRAL: PostTemplate = {
  id: 'indicacao',
  title: 'Peça indicação',
  format: 'Story',
  why: 'Indicação de quem já é cliente é a propaganda que mais convence.',
  caption:
    'Conhece alguém que está precisando de {item}? 💛 Marca aqui ou manda o meu contato. Você me ajuda muito!',
};

/** For any kind of work, in the order in which they take turns. */
export const GENERIC: PostTemplate[] = [
  BACKSTAGE,
  {
    id: 'antes-depois',
    title: 'Antes e depois (ou resultado)',
    format: 'Post',
    why: 'Resultado na foto convence mais que qualquer texto.',
    caption:
      'Antes e depois de {item} 😍 Arrasta para o lado e vê a diferença. Quer um resultado assim? {link}',
  },
  {
    id: 'duvida',
    title: 'Responda uma dúvida frequente',
    format: 'Reels',
    why: 'Ensinar algo útil faz as pessoas salvarem e compartilharem.',
    caption:
      'Pergunta que eu mais recebo: “{pergunta}” Respondo aqui em 30 segundos 👇 Ficou com outra dúvida? Comenta!',
  },
  WHO_I_AM,
  OFFER,
  REFERRAL,
];

/** What each day of the week is for, from Sunday on. */
export const WEEKDAY_THEMES: { weekday: string; theme: string; ideas: PostTemplate[] }[] = [
  {
    weekday: 'Domingo',
    theme: 'Conversa',
    ideas: [
      {
        id: 'enquete',
        title: 'Enquete no story',
        format: 'Story',
        why: 'Um toque na enquete já conta como conversa e aproxima.',
        caption: 'Domingo é dia de quê por aí: descanso ou passeio? 🤔 Vota na enquete!',
      },
      {
        id: 'semana',
        title: 'Planeje a semana',
        format: 'Status do WhatsApp',
        why: 'No domingo as pessoas organizam a semana: entre nos planos.',
        caption: 'Bora planejar a semana? 🗓️ Já deixe {item} na sua lista e escolha o melhor dia: {link}',
      },
    ],
  },
  {
    weekday: 'Segunda',
    theme: 'Dica',
    ideas: [
      {
        id: 'dica',
        title: 'Dica rápida',
        format: 'Post',
        why: 'Dica boa é salva, compartilhada e lembrada.',
        caption: '“{pergunta}” Aqui vai a minha dica 💡 E, quando precisar de {item}, estou por aqui: {link}',
      },
      {
        id: 'erro-comum',
        title: 'Erro comum',
        format: 'Reels',
        why: 'Todo mundo quer saber se está errando: o vídeo é visto até o fim.',
        caption:
          'O erro que mais vejo quando o assunto é {item} 🙈 Assiste até o fim e evite. Dúvidas? {link}',
      },
    ],
  },
  {
    weekday: 'Terça',
    theme: 'Bastidores',
    ideas: [
      BACKSTAGE,
      {
        id: 'rotina',
        title: 'Como é a sua rotina',
        format: 'Story',
        why: 'Quem acompanha a sua rotina se sente de casa.',
        caption: 'Um dia comigo: café, agenda cheia e muito carinho em {item} ☕ Quer fazer parte? {link}',
      },
    ],
  },
  {
    weekday: 'Quarta',
    theme: 'Resultado',
    ideas: [
      {
        id: 'resultado',
        title: 'Resultado da semana',
        format: 'Post',
        why: 'Resultado recente mostra que você está em movimento.',
        caption:
          'O resultado da semana está aqui 🤩 Foi assim que ficou, com {item} no capricho. O próximo é o seu: {link}',
      },
      {
        id: 'antes-depois',
        title: 'Antes e depois',
        format: 'Reels',
        why: 'A virada do antes para o depois segura a atenção.',
        caption: 'Espera até ver o depois! 🎬 É isso que {item} com cuidado faz. Agora é a sua vez: {link}',
      },
    ],
  },
  {
    weekday: 'Quinta',
    theme: 'Prova social',
    ideas: [
      {
        id: 'depoimento',
        title: 'Depoimento de cliente',
        format: 'Post',
        why: 'Quem não te conhece acredita em quem já veio.',
        caption:
          'Ler isso de um cliente faz o meu dia 🥰 Obrigado pela confiança! Quer {item} assim também? {link}',
      },
      REFERRAL,
    ],
  },
  {
    weekday: 'Sexta',
    theme: 'Oferta',
    ideas: [
      OFFER,
      {
        id: 'ultimas',
        title: 'Últimos horários/unidades',
        format: 'Status do WhatsApp',
        why: 'Quando está acabando, ninguém deixa para depois.',
        caption: 'Está acabando! ⏳ Últimas oportunidades da semana para {item}. Corre que ainda dá: {link}',
      },
    ],
  },
  {
    weekday: 'Sábado',
    theme: 'Apresentação',
    ideas: [
      WHO_I_AM,
      {
        id: 'por-que',
        title: 'Por que você faz o que faz',
        format: 'Reels',
        why: 'A sua história é a única que ninguém consegue copiar.',
        caption:
          'Por que escolhi trabalhar com {item}? ❤️ Conto neste vídeo. E para me conhecer de perto: {link}',
      },
    ],
  },
];
