/*
 * Holds the whole course as constant data: fourteen lessons in four blocks, written out in full.
 * The order of the array is the course itself, because `lessonStep` finds a lesson by its id and
 * takes the next element as the one that follows. `lessonCards` then puts the day's rates into the
 * three cards and adds the summary as a fourth. Questions, savings options, glossary entries and
 * the stored progress refer to a lesson by id alone. Rules quoted in the cards, such as the 8,5%
 * limit of the poupança, are typed by hand and don't follow `EDU_CONFIG`.
 */
import type { IconName } from '@/lib/theme/icons';

/**
 * Changing an `id` cuts a lesson off from what people have done: `courseState` looks up
 * `done[id]`, so the lesson counts as unfinished, while the old key stays in the record uncounted.
 * Only `cards` go through `fill`; a placeholder in `summary` or `title` would be shown as typed.
 * With a Selic of 15,00%, "{selic} ao ano" reads "15,00% ao ano", and a rate that is null leaves
 * "{selic}" standing. The tuple makes the compiler refuse a lesson with two or four cards. Sums in
 * the cards are fixed text: R$ 500 at 8% a month is 500 × 1.08^12, about R$ 1.259.
 */
export interface Lesson {
  /** Its address, and its name in the progress: it never changes. */
  id: string;
  /** Its place in `BLOCKS`. */
  block: number;
  /**
   * Checked by the compiler against `IconName`, since `LESSONS` is declared as a list of `Lesson`.
   * It takes no part in the course logic: neither `lessonStep` nor `lessonCards` reads it by
   * itself, so another icon changes neither order nor progress. The fourteen lessons each have a
   * different one, which is worth keeping when a lesson is added, so that they can be told apart.
   */
  icon: IconName;
  /**
   * Free to be reworded, unlike `id`: progress, questions, options and glossary hold on to the id
   * and never to this text. The two may differ widely, as with `tesouro`, whose title is "Tesouro
   * Direto e Tesouro Selic". It needn't match the glossary either, where "LCI e LCA" is listed as
   * "LCI / LCA". The test of forbidden wording turns whole lessons into one text, so a title is
   * held to the same rules as the cards: no promise of gains and no advice on what to buy.
   */
  title: string;
  /** In one sentence. */
  summary: string;
  /** May hold {selic}, {cdi}, {ipca} and {data}, the day of these rates: see `fill`. */
  cards: readonly [string, string, string];
}

/**
 * A lesson points here by index, so a name can be changed freely, but putting a block in front or
 * between shifts the meaning of `block` in the lessons after it. The type of `block` is a plain
 * number: a lesson with block 4 would compile and find undefined here. In `LESSONS` the numbers
 * never go down, which keeps each block in one unbroken run: three lessons in block 0, five in
 * block 1, five in block 2 and one in block 3. A new lesson belongs inside the run of its block,
 * since its position also decides what comes before and after it.
 */
export const BLOCKS = ['Organizar', 'Entender', 'Conhecer as opções', 'Se proteger'] as const;

/** In the order of the course. */
export const LESSONS: readonly Lesson[] = [
  {
    id: 'para-onde-vai',
    block: 0,
    icon: 'pie-chart-outline',
    title: 'Para onde vai meu dinheiro',
    summary: 'Antes de pensar em render, veja o que entra, o que sai e o que sobra.',
    cards: [
      'Antes de saber onde guardar, é preciso saber quanto dá para guardar. A conta é simples: o que entrou no mês menos o que saiu. O que sobra é o que você pode separar.',
      'Você já faz metade disso no Velmora: cada atendimento, venda e gasto anotado entra na conta. Anote também o que é da casa, como mercado, aluguel e luz, e a sobra aparece sozinha.',
      'Olhe os gastos por categoria. Um corte de R$ 30 por semana numa delas dá R$ 1.560 em um ano. Escolha uma só para começar e ponha um limite nela, em Orçamento.',
    ],
  },
  {
    id: 'divida-primeiro',
    block: 0,
    icon: 'alert-circle-outline',
    title: 'Dívida primeiro',
    summary: 'Quitar ou renegociar uma dívida cara costuma valer mais do que qualquer rendimento.',
    cards: [
      'Pagar só uma parte da fatura joga o resto no rotativo do cartão. Ele e o cheque especial costumam custar mais de 100% ao ano. Nenhum investimento comum rende perto disso.',
      'Um exemplo: R$ 500 no cheque especial, a 8% ao mês, viram cerca de R$ 1.259 em um ano. Por isso, muita gente usa a sobra do mês primeiro para quitar essa dívida.',
      'Não dá para pagar tudo? O rotativo só dura até a fatura seguinte. Depois, o banco tem que oferecer um parcelamento em condições melhores. Pergunte o valor total e compare com outros bancos antes de aceitar.',
    ],
  },
  {
    id: 'reserva',
    block: 0,
    icon: 'shield-checkmark-outline',
    title: 'Reserva de emergência',
    summary: 'Alguns meses de gastos, num lugar seguro e fácil de sacar, vêm antes de qualquer outro plano.',
    cards: [
      'Um secador que queima, uma semana de cama, um mês fraco: a reserva é o dinheiro que fica guardado só para imprevistos. Com ela, você não precisa do cartão nem do cheque especial.',
      'Quanto? Alguns meses de gastos. O Velmora parte de 3 meses: se a sua casa gasta R$ 2.500 por mês, a meta é R$ 7.500. Não precisa ser de uma vez: R$ 50 por semana já são R$ 2.600 em um ano.',
      'Onde? Num lugar seguro, de onde dê para tirar a qualquer dia útil. Aqui, render muito importa menos do que estar à mão. Só depois dela vale pensar em outros investimentos.',
    ],
  },
  {
    id: 'inflacao',
    block: 1,
    icon: 'trending-up-outline',
    title: 'Inflação (IPCA)',
    summary: 'Inflação é a alta dos preços: dinheiro parado compra cada vez menos.',
    cards: [
      'O pote de creme custava R$ 40 e agora custa R$ 42. Subiu 5%. Quando a maior parte dos preços sobe assim, o nome disso é inflação.',
      'A medida oficial é o IPCA, que o IBGE calcula todo mês com os preços do que as famílias compram. Em 12 meses, ele está em {ipca} (consulta de {data}).',
      'Dinheiro parado perde valor. Com inflação de 5% ao ano, R$ 100 esquecidos na gaveta compram, um ano depois, o que hoje custa uns R$ 95. Vale também para o seu preço: sem reajuste, você ganha menos.',
    ],
  },
  {
    id: 'selic',
    block: 1,
    icon: 'speedometer-outline',
    title: 'Selic',
    summary:
      'A Selic é a taxa básica de juros: ela puxa o custo das dívidas e o rendimento do que se guarda.',
    cards: [
      'A Selic é a taxa básica de juros do país. Quem decide é o Banco Central, numa reunião a cada 45 dias, mais ou menos.',
      'Quando ela sobe, empréstimos e parcelas ficam mais caros, e a renda fixa rende mais. Quando ela cai, acontece o contrário. O Banco Central a aumenta para segurar a inflação.',
      'Hoje a Selic está em {selic} ao ano (consulta de {data}). Guarde esse número: é com ele que se compara quase tudo o que rende.',
    ],
  },
  {
    id: 'cdi',
    block: 1,
    icon: 'swap-vertical-outline',
    title: 'CDI',
    summary: 'O CDI anda logo abaixo da Selic e serve de régua para comparar o que os bancos pagam.',
    cards: [
      'Os bancos emprestam dinheiro uns aos outros todos os dias. A taxa desses empréstimos é o CDI. Ele fica logo abaixo da Selic e sobe e desce com ela.',
      'Hoje o CDI está em {cdi} ao ano. Quando um banco anuncia “100% do CDI”, ele paga essa taxa inteira, antes do imposto.',
      'Se o CDI fosse 10% ao ano, 90% do CDI seriam 9%, e 110% do CDI seriam 11%. Ao comparar duas ofertas, olhe essa porcentagem e também quando dá para sacar.',
    ],
  },
  {
    id: 'juros-compostos',
    block: 1,
    icon: 'layers-outline',
    title: 'Juros compostos',
    summary: 'Juros rendem juros: o tempo ajuda quem guarda e pesa para quem deve.',
    cards: [
      'Você guarda R$ 1.000 a 1% ao mês. No primeiro mês, rende R$ 10. No segundo, o 1% já vale sobre R$ 1.010 e rende R$ 10,10. São juros sobre juros.',
      'Parece pouco, mas cresce com o tempo. Nesse exemplo, sem contar o imposto, os R$ 1.000 viram cerca de R$ 1.127 em um ano e R$ 3.300 em dez. Guardar um pouco todo mês conta mais do que guardar muito uma vez.',
      'Na dívida, é igual, só que contra você. R$ 1.000 a 8% ao mês viram quase R$ 2.000 em nove meses. Por isso, a dívida cara vem primeiro.',
    ],
  },
  {
    id: 'liquidez',
    block: 1,
    icon: 'water-outline',
    title: 'Liquidez diária',
    summary: 'Liquidez diária quer dizer poder tirar o dinheiro em qualquer dia útil.',
    cards: [
      'Liquidez é a facilidade de ter o dinheiro de volta. Com liquidez diária, você pede o resgate em qualquer dia útil, sem esperar uma data marcada.',
      'É disso que a reserva de emergência precisa: o secador não escolhe o dia de queimar. Dinheiro preso até o vencimento serve para planos com data.',
      'Um cuidado: num CDB ou no Tesouro, quem tira antes de 30 dias paga IOF. Ele pega só o rendimento, começa em 96% dele no primeiro dia e diminui até sumir no dia 30.',
    ],
  },
  {
    id: 'poupanca',
    block: 2,
    icon: 'wallet-outline',
    title: 'Poupança',
    summary: 'A poupança é simples e sem imposto, mas costuma render menos do que outras opções seguras.',
    cards: [
      'A poupança não paga imposto de renda e tem a proteção do FGC. É simples, e por isso tanta gente usa.',
      'O rendimento segue uma regra fixa. Com a Selic acima de 8,5% ao ano, são 0,5% ao mês mais a TR. Com a Selic em 8,5% ou menos, são 70% da Selic mais a TR.',
      'Com a Selic de hoje ({selic}), ela costuma render menos do que o Tesouro Selic e do que um CDB de 100% do CDI, mesmo depois do imposto deles. E só rende no aniversário do depósito: quem tira um dia antes perde o rendimento daquele mês.',
    ],
  },
  {
    id: 'tesouro',
    block: 2,
    icon: 'business-outline',
    title: 'Tesouro Direto e Tesouro Selic',
    summary: 'No Tesouro Selic, você empresta ao governo federal, e o rendimento acompanha a Selic.',
    cards: [
      'No Tesouro Direto, você empresta dinheiro ao governo federal e recebe de volta com juros. É considerado a opção mais segura do país.',
      'O Tesouro Selic acompanha a Selic e pode ser resgatado em dias úteis. Por isso, é muito usado para a reserva. Outros títulos do Tesouro podem valer menos se forem vendidos antes do prazo.',
      'O imposto de renda pega só o rendimento: 22,5% até 6 meses, e menos quanto mais o dinheiro fica, até 15% depois de 2 anos. Ele já vem descontado no resgate.',
    ],
  },
  {
    id: 'cdb',
    block: 2,
    icon: 'card-outline',
    title: 'CDB',
    summary: 'No CDB, você empresta ao banco: veja quanto do CDI ele paga e quando dá para sacar.',
    cards: [
      'No CDB, você empresta dinheiro ao banco, e ele paga uma parte do CDI, como 90%, 100% ou 110%. O FGC protege até R$ 250 mil por pessoa e instituição.',
      'Há dois tipos. Com liquidez diária, você tira quando precisar. No outro, só no vencimento, e ele costuma pagar mais por isso. Confira antes, porque os nomes são parecidos.',
      'O imposto de renda pega só o rendimento, como no Tesouro: de 22,5%, até 6 meses, a 15%, depois de 2 anos.',
    ],
  },
  {
    id: 'lci-lca',
    block: 2,
    icon: 'home-outline',
    title: 'LCI e LCA',
    summary: 'LCI e LCA não pagam imposto de renda, mas prendem o dinheiro por um prazo.',
    cards: [
      'LCI e LCA funcionam como um CDB: você empresta ao banco. A diferença é o destino do dinheiro: imóveis, na LCI, e agronegócio, na LCA.',
      'Pessoa física não paga imposto de renda sobre elas, e o FGC protege como no CDB. Por isso, 90% do CDI numa LCI podem render mais do que 100% num CDB, que ainda desconta o imposto.',
      'O preço disso é a espera: o dinheiro fica preso por um prazo mínimo, geralmente de 9 a 12 meses. Para a reserva de emergência, não serve.',
    ],
  },
  {
    id: 'fgc',
    block: 2,
    icon: 'umbrella-outline',
    title: 'FGC',
    summary: 'Se o banco quebrar, o FGC devolve até R$ 250 mil por pessoa e instituição.',
    cards: [
      'E se o banco quebrar? O FGC é um fundo mantido pelos próprios bancos para devolver o dinheiro dos clientes nessa hora.',
      'Ele cobre até R$ 250 mil por pessoa em cada instituição, já com o rendimento, e até R$ 1 milhão no total a cada 4 anos. Quem guarda R$ 300 mil num mesmo banco fica com R$ 50 mil fora da proteção.',
      'Estão cobertos poupança, CDB, LCI e LCA. O Tesouro Direto não entra, porque quem responde por ele é o governo federal.',
    ],
  },
  {
    id: 'golpes',
    block: 3,
    icon: 'warning-outline',
    title: 'Golpes e promessa de ganho fácil',
    summary: 'Promessa de ganho alto, rápido e sem risco é sinal de golpe.',
    cards: [
      'Alguém promete 5% ao mês, sem risco? São quase 80% ao ano, muito acima do CDI. Quem promete ganho certo assim quase sempre paga os primeiros com o dinheiro dos próximos, até sumir. É a pirâmide.',
      'Sinais de alerta: pressa (“só hoje”), prêmio por trazer amigos, Pix para a conta de uma pessoa, pedido de senha ou de uma taxa para liberar o seu dinheiro. Pode vir até de alguém conhecido.',
      'Antes de mandar dinheiro, procure a empresa nos sites do Banco Central e da CVM e veja se ela tem autorização. Na dúvida, não mande. Caiu num golpe? Avise o seu banco na hora e peça a devolução do Pix.',
    ],
  },
];
