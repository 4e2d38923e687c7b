/**
 * Holds the question that goes with each lesson of the money school, as fixed data without any
 * logic. A quiz is tied to its lesson by id, its `answer` points into `options`, and the tip
 * explains the result afterwards. The ids also serve as keys in the stored progress, where the
 * latest answer to a question is kept under its lesson. Renaming an id here would therefore part a
 * quiz from the answers already given, and from the lesson of that name. The list is readonly, so
 * code that uses it can't reorder or extend it by accident.
 */
export interface Quiz {
  /** The id of its lesson. */
  lesson: string;
  /**
   * Shown to the person, hence in Portuguese. Where it contains amounts, the right option and the
   * tip are worked out from them, so the three have to change together: 3.200 came in and 2.900
   * went out, which makes "Até R$ 300" right.
   */
  q: string;
  /**
   * A tuple of exactly three, so that each value which `answer` may take has an option behind it.
   * The order matters: moving an option means adapting `answer`, and the compiler can't notice
   * when that is forgotten. In the quiz on the CDI, `answer` is 0 and points to "11% ao ano",
   * since 110% of 10% is 11%.
   */
  options: readonly [string, string, string];
  /** The place of the right option. */
  answer: 0 | 1 | 2;
  /** Said once the person has answered. */
  tip: string;
}

/** One for each lesson, in the same order. */
export const QUIZZES: readonly Quiz[] = [
  {
    lesson: 'para-onde-vai',
    q: 'Entraram R$ 3.200 no mês e saíram R$ 2.900. Quanto dá para separar?',
    options: ['R$ 3.200', 'Até R$ 300', 'Até R$ 2.900'],
    answer: 1,
    tip: 'Só dá para guardar o que sobra: o que entrou menos o que saiu.',
  },
  {
    lesson: 'divida-primeiro',
    q: 'Sobraram R$ 200, e há R$ 200 no rotativo do cartão. O que costuma valer mais?',
    options: ['Guardar na poupança', 'Comprar um CDB', 'Quitar o cartão'],
    answer: 2,
    tip: 'O juro do rotativo costuma passar de 100% ao ano: deixar de pagar isso vale mais do que qualquer rendimento comum.',
  },
  {
    lesson: 'reserva',
    q: 'A casa gasta R$ 2.000 por mês. De quanto é uma reserva de 3 meses?',
    options: ['R$ 6.000', 'R$ 2.000', 'R$ 3.000'],
    answer: 0,
    tip: 'São 3 meses de gastos: 3 vezes R$ 2.000. Dá para chegar lá aos poucos.',
  },
  {
    lesson: 'inflacao',
    q: 'O que a inflação faz com o dinheiro parado na gaveta?',
    options: ['Ele rende um pouco', 'Ele compra menos', 'Nada muda'],
    answer: 1,
    tip: 'A nota continua a mesma, mas os preços sobem, e ela compra menos.',
  },
  {
    lesson: 'selic',
    q: 'A Selic subiu. O que costuma acontecer?',
    options: ['Empréstimos ficam mais baratos', 'A renda fixa rende menos', 'Empréstimos ficam mais caros'],
    answer: 2,
    tip: 'Com a Selic mais alta, dever custa mais e guardar em renda fixa rende mais.',
  },
  {
    lesson: 'cdi',
    q: 'Se o CDI está em 10% ao ano, quanto paga um CDB de 110% do CDI, antes do imposto?',
    options: ['11% ao ano', '110% ao ano', '20% ao ano'],
    answer: 0,
    tip: '110% de 10% são 11%: um pouco mais do que o CDI inteiro.',
  },
  {
    lesson: 'juros-compostos',
    q: 'O que mais ajuda os juros compostos a crescer?',
    options: ['Sacar todo mês', 'Deixar o tempo passar', 'Esperar a taxa certa'],
    answer: 1,
    tip: 'Quanto mais tempo o dinheiro fica, mais os juros rendem sobre os juros anteriores.',
  },
  {
    lesson: 'liquidez',
    q: 'Qual dinheiro precisa de liquidez diária?',
    options: ['A reserva de emergência', 'O da viagem do ano que vem', 'O da aposentadoria'],
    answer: 0,
    tip: 'Imprevisto não marca data: a reserva tem que estar à mão em qualquer dia útil.',
  },
  {
    lesson: 'poupanca',
    q: 'Você depositou na poupança no dia 10 e sacou tudo no dia 9 do mês seguinte. Quanto rendeu?',
    options: ['O mês inteiro', 'Quase o mês inteiro', 'Nada'],
    answer: 2,
    tip: 'A poupança só rende no aniversário do depósito. Aqui, faltava um dia.',
  },
  {
    lesson: 'tesouro',
    q: 'No Tesouro Selic, sobre o que se paga imposto de renda?',
    options: ['Sobre tudo o que foi guardado', 'Só sobre o rendimento', 'Não se paga'],
    answer: 1,
    tip: 'O imposto pega só o que rendeu, e a parte dele diminui com o tempo: de 22,5% a 15%.',
  },
  {
    lesson: 'cdb',
    q: 'Para poder sacar a qualquer momento, que CDB serve?',
    options: ['O de liquidez diária', 'O que só paga no vencimento', 'Qualquer um'],
    answer: 0,
    tip: 'Alguns CDBs só devolvem o dinheiro no vencimento: confira antes.',
  },
  {
    lesson: 'lci-lca',
    q: 'Por que LCI e LCA não servem para a reserva de emergência?',
    options: ['Pagam muito imposto', 'Não têm o FGC', 'Prendem o dinheiro por um prazo'],
    answer: 2,
    tip: 'Elas não pagam imposto de renda e têm o FGC, mas há um prazo mínimo para sacar.',
  },
  {
    lesson: 'fgc',
    q: 'Qual destes o FGC não cobre?',
    options: ['Poupança', 'Tesouro Direto', 'CDB'],
    answer: 1,
    tip: 'No Tesouro Direto, quem responde pelo pagamento é o governo federal.',
  },
  {
    lesson: 'golpes',
    q: 'Uma cliente oferece um grupo que paga 10% ao mês, “sem risco”. O que fazer?',
    options: ['Entrar com pouco, para testar', 'Chamar mais amigas', 'Desconfiar e não mandar dinheiro'],
    answer: 2,
    tip: 'Ganho alto, certo e rápido é o sinal mais comum de pirâmide, mesmo quando os primeiros recebem.',
  },
];
