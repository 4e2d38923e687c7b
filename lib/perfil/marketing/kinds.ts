/*
 * Holds the Portuguese wording from which the posts for a kind of work are built, and picks the
 * set for a kind. Callers go through wordsOf: fillCaption takes the item and the question from it,
 * postOf the hashtags, marketingWeek and marketingMonth the ideas. The captions are templates,
 * whose marks in braces are filled when postOf makes a post of them. The sets are shared objects,
 * so whoever adds to a list has to copy it first, as postOf does with the hashtags.
 */
import type { ProfessionKind } from '../professions';
import { BEAUTY_KINDS } from '../professions';

import type { PostTemplate } from './bank';

/** What posts of a kind of work speak of. */
export interface KindWords {
  /** What clients come for, while the price list is empty. */
  item: string;
  /** What clients ask most. */
  question: string;
  /**
   * Each has its own "#" and no space inside, because ideaText joins them with single spaces. The
   * tag of the city follows these: for São Paulo the beauty tags end in "#agendeseuhorario
   * #saopaulo".
   */
  hashtags: string[];
  /**
   * May be empty, so who picks by remainder has to check the length first, as marketingMonth does,
   * or join the list with others, as marketingWeek does with GENERIC. The order counts:
   * marketingWeek starts at the week number modulo the length of the joined list, so adding or
   * moving an idea changes what a given week shows.
   */
  ideas: PostTemplate[];
}

/**
 * The beauty kinds are asked for first, so an entry in WORDS for one of them would not be read.
 * Other kinds without an entry get ANY, so there is a result for each kind: "pets" finds its own
 * set, "outro" ends at ANY. The sets stand further down and are read only at the call; a call
 * while this module still loads would throw.
 */
export const wordsOf = (kind: ProfessionKind): KindWords =>
  BEAUTY_KINDS.includes(kind) ? BEAUTY : (WORDS[kind] ?? ANY);

/**
 * One set for all of BEAUTY_KINDS, so a change here reaches each of them. In the captions {link}
 * takes the space before it along: without a link, "Quer a sua? {link}" ends as "Quer a sua?".
 */
const BEAUTY: KindWords = {
  item: 'atendimento',
  question: 'De quanto em quanto tempo devo voltar?',
  hashtags: ['#beleza', '#autoestima', '#agendeseuhorario'],
  ideas: [
    {
      id: 'transformacao',
      title: 'Transformação da semana',
      format: 'Reels',
      why: 'Vídeo de resultado é o que mais traz gente nova.',
      caption:
        'Olha essa transformação! 😍 Resultado de {item} feito com calma e capricho. Quer a sua? {link}',
    },
    {
      id: 'cuidados',
      title: 'Dica de cuidado em casa',
      format: 'Post',
      why: 'Quem aprende com você volta para fazer com você.',
      caption:
        'Quer que o resultado de {item} dure mais? ✨ Salve esta dica de cuidado em casa e me conta depois se funcionou!',
    },
  ],
};

/**
 * Without ideas of its own, marketingWeek takes turns through GENERIC alone, and marketingMonth
 * falls back on the ideas of the weekday.
 */
const ANY: KindWords = {
  item: 'serviço',
  question: 'Como funciona o atendimento?',
  hashtags: ['#empreendedorismo', '#negociolocal'],
  ideas: [],
};

/**
 * Partial, because a kind may lack an entry. An item goes into the middle of sentences as it
 * stands, without the change of case that a typed service gets, so it is written in lower case
 * here. A question is put in after {item}, {nome} and {cidade} were replaced, so one of those
 * marks inside a question would stay visible.
 */
const WORDS: Partial<Record<ProfessionKind, KindWords>> = {
  comercio: {
    item: 'produto',
    question: 'Vocês entregam?',
    hashtags: ['#loja', '#novidades', '#compreDoPequeno'],
    ideas: [
      {
        id: 'novidades',
        title: 'Chegou novidade',
        format: 'Story',
        why: 'Novidade mostrada no dia em que chega vende mais rápido.',
        caption:
          'Chegou novidade! 🛍️ Tem {item} esperando por você. Responde aqui que eu mostro os detalhes!',
      },
      {
        id: 'combo',
        title: 'Monte um combo',
        format: 'Post',
        why: 'Dois itens juntos aumentam o valor de cada venda.',
        caption: 'Combo da semana: {item} e mais um mimo, por um preço especial 🎁 Monte o seu: {link}',
      },
    ],
  },
  alimentacao: {
    item: 'encomenda',
    question: 'Com quantos dias de antecedência preciso encomendar?',
    hashtags: ['#encomendas', '#feitoamao', '#delivery'],
    ideas: [
      {
        id: 'cardapio',
        title: 'Cardápio da semana',
        format: 'Status do WhatsApp',
        why: 'Quem vê o cardápio cedo já deixa o pedido feito.',
        caption:
          'Saiu o cardápio da semana! 😋 Tem {item} com gostinho de feito em casa. Faça o seu pedido: {link}',
      },
      {
        id: 'preparo',
        title: 'Vídeo do preparo',
        format: 'Reels',
        why: 'Ver o preparo dá fome e mostra o seu cuidado.',
        caption: 'Do começo ao fim, tudo feito à mão 👩‍🍳 É assim que preparo cada {item}. Peça o seu: {link}',
      },
    ],
  },
  aulas: {
    item: 'aula',
    question: 'Em quanto tempo eu vejo resultado?',
    hashtags: ['#aulas', '#aprendizado', '#consultoria'],
    ideas: [
      {
        id: 'mini-aula',
        title: 'Mini aula de 1 minuto',
        format: 'Reels',
        why: 'Uma amostra do seu jeito de ensinar vale mais que um anúncio.',
        caption: 'Aprenda isto em 1 minuto 📚 Gostou? Em {item} comigo você vai bem mais longe: {link}',
      },
      {
        id: 'depoimento-aluno',
        title: 'Conquista de um aluno',
        format: 'Post',
        why: 'A conquista de um aluno mostra aonde os próximos podem chegar.',
        caption:
          'Que orgulho desta conquista! 🏆 Começou com {item} e muita vontade. O próximo pode ser você: {link}',
      },
    ],
  },
  saude: {
    item: 'consulta',
    question: 'Preciso de pedido médico para começar?',
    hashtags: ['#saude', '#bemestar', '#qualidadedevida'],
    ideas: [
      {
        id: 'dica-saude',
        title: 'Dica de saúde em 1 minuto',
        format: 'Reels',
        why: 'Uma dica simples mostra que você entende do assunto.',
        caption:
          'Um minuto pela sua saúde 💚 Faça isto hoje e sinta a diferença. Para {item}, é só marcar: {link}',
      },
      {
        id: 'mito-verdade',
        title: 'Mito ou verdade',
        format: 'Post',
        why: 'Tirar uma dúvida comum gera comentários e confiança.',
        caption:
          'Mito ou verdade? 🤔 Muita gente me pergunta: “{pergunta}” Comenta o que você acha que eu respondo!',
      },
    ],
  },
  pets: {
    item: 'banho',
    question: 'De quanto em quanto tempo devo dar banho no meu pet?',
    hashtags: ['#pets', '#banhoetosa', '#amomeupet'],
    ideas: [
      {
        id: 'pet-do-dia',
        title: 'Pet do dia',
        format: 'Story',
        why: 'Foto de bichinho todo mundo compartilha, ainda mais o dono.',
        caption:
          'O pet do dia saiu daqui assim, todo cheiroso! 🐶 Dia de {item} é dia de carinho. Traga o seu: {link}',
      },
      {
        id: 'cuidado-pet',
        title: 'Dica de cuidado com o pet',
        format: 'Post',
        why: 'Quem cuida bem do pet procura quem entende.',
        caption: '“{pergunta}” 🐾 Depende da raça e da rotina. Conta aqui como é o seu pet que eu te ajudo!',
      },
    ],
  },
  automotivo: {
    item: 'serviço',
    question: 'De quanto em quanto tempo devo trocar o óleo?',
    hashtags: ['#carros', '#esteticaautomotiva', '#manutencaoautomotiva'],
    ideas: [
      {
        id: 'antes-depois-carro',
        title: 'Antes e depois do carro',
        format: 'Reels',
        why: 'Carro transformado prende a atenção até o fim do vídeo.',
        caption: 'Chegou assim, saiu assim 🚗✨ Resultado de {item} feito com capricho. Agende o seu: {link}',
      },
      {
        id: 'checklist',
        title: 'Checklist de manutenção',
        format: 'Post',
        why: 'Lista útil as pessoas salvam, e lembram de você na revisão.',
        caption: '“{pergunta}” Salve este checklist e rode com tranquilidade 🔧 Quer que eu confira? {link}',
      },
    ],
  },
  autonomo: {
    item: 'serviço',
    question: 'De quanto em quanto tempo devo fazer a manutenção?',
    hashtags: ['#servicos', '#orcamento', '#manutencao'],
    ideas: [
      {
        id: 'servico-feito',
        title: 'Serviço feito hoje',
        format: 'Status do WhatsApp',
        why: 'Trabalho pronto é a melhor prova de que você resolve.',
        caption: 'Mais um trabalho entregue hoje ✅ Precisa de {item}? Me chama que eu resolvo: {link}',
      },
      {
        id: 'dica-casa',
        title: 'Dica para a casa',
        format: 'Post',
        why: 'Uma dica que evita dor de cabeça fica salva no celular.',
        caption:
          '“{pergunta}” 🏠 Antes do que parece! Cuidar cedo sai mais barato. Para {item}, conte comigo.',
      },
    ],
  },
};
