/*
 * Holds ready-made questions and answers about appointments, returning clients, the team and group
 * classes, as two constant sections. Nothing is computed here: periods, counts and button names
 * are typed into the strings, so they have to be edited by hand when the screens they describe
 * change. An answer that leads to one screen carries href and link together, while the others
 * guide the reader by words alone.
 */
import type { HelpSection } from '../records';

/**
 * The question on what a velmora is comes before the one on its rate, which uses the word without
 * defining it. By the rule told there, a service with a term of 30 days counts a client who is
 * back on day 37 as on time (30 + 7) and one back on day 38 as late; a client still inside the
 * term is left out of the count. Words after “busque por” are what the reader will type into the
 * search in Mais, so they must be terms which that search finds.
 */
export const agenda: HelpSection = {
  id: 'agenda',
  title: 'Agenda e clientes',
  items: [
    {
      q: 'Como agendo e lembro um cliente?',
      a: 'Na aba Agenda, toque em Agendar, escolha cliente, serviço e horário e salve. No atendimento, “Enviar lembrete WhatsApp” abre a conversa com a mensagem pronta e o link para o cliente confirmar. Na véspera, a Agenda oferece os lembretes de amanhã em fila.',
    },
    {
      q: 'O que é um velmora?',
      a: 'É a volta do cliente. Cada serviço tem um prazo (“volta a cada”), e o app avisa quem chegou no dia de voltar e ainda não marcou. Em Quem volta hoje? você chama com um toque, adia ou marca como já chamado.',
      href: '/velmoras',
      link: 'Quem volta hoje?',
    },
    {
      q: 'Como agradeço a 1ª visita e comemoro a 10ª?',
      a: 'Em Mais, busque por “Boas-vindas e marcos”: lá ficam os convites prontos: boas-vindas depois da 1ª visita e agradecimento na 5ª, 10ª, 25ª, 50ª e 100ª. Toque para abrir o WhatsApp com a mensagem; o texto pode ser mudado na mesma tela.',
    },
    {
      q: 'Como divido os clientes entre os profissionais?',
      a: 'Em Mais, busque por “Rodízio da equipe”, ligue “Usar rodízio” e escolha entre “Pela vez” e “Quem está livre”. O novo agendamento e a fila da recepção já sugerem de quem é a vez, e você pode trocar na hora.',
    },
    {
      q: 'O que é a taxa de velmora?',
      a: 'É a parte dos clientes que voltou no prazo do serviço, com 7 dias de tolerância. Em Mais › Taxa de velmora ela aparece por serviço e por profissional; quem ainda está dentro do prazo não entra na conta.',
    },
    {
      q: 'Como divulgo os horários livres de hoje?',
      a: 'Em Mais, busque por “Horários vagos”: o app junta os horários livres num texto pronto, com desconto relâmpago se você quiser. Mande no status, num grupo ou para quem está no dia de voltar. Nada é enviado sozinho.',
    },
    {
      q: 'Como envio a ficha de anamnese?',
      a: 'Abra o cliente, toque em “Ficha de anamnese” e em “Enviar link para o cliente preencher”: ele responde e assina no celular dele. As perguntas são suas: para mudar, busque por “Ficha de anamnese” em Mais.',
    },
    {
      q: 'E quando o cliente falta ou cancela?',
      a: 'Marque o atendimento como “Faltou” ou “Cancelado”. Se houver taxa de falta, aparece o botão para cobrá-la; para criar uma, busque por “Agenda online” em Mais. Quando vaga um horário, o app sugere quem chamar da lista de espera.',
    },
    {
      q: 'Cada profissional da equipe tem a própria agenda?',
      a: 'Sim. Em Mais, busque por “Equipe e comissões”, cadastre a equipe e escolha o profissional em cada agendamento. Na aba Agenda, a vista Dia mostra uma coluna para você e uma para cada pessoa.',
    },
    {
      q: 'Como pago as comissões da equipe?',
      a: 'Cada profissional tem uma porcentagem sobre serviços e outra sobre vendas. Toque no nome para ver o extrato do mês, registrar o pagamento e enviar o extrato. Contam os atendimentos concluídos e as vendas não canceladas.',
      href: '/equipe',
      link: 'Abrir equipe',
    },
    {
      q: 'Como coloco a agenda na tela inicial do Android?',
      a: 'Com o app instalado no Android, segure um espaço vazio da tela inicial, toque em Widgets e escolha Velmora. “Hoje” mostra os atendimentos, as contas e o saldo; “Atalhos” mostra o próximo e abre agendar, vender e lançar. O que é de uma área com bloqueio não aparece.',
    },
    {
      q: 'O que os Insights analisam?',
      a: 'Os seus últimos 30 a 90 dias: faturamento, faltas, horários mais procurados, clientes que podem estar indo embora, produtos parados e gastos acima do normal. Cada dica diz o que fazer e é calculada no seu aparelho.',
      href: '/insights',
      link: 'Abrir insights',
    },
  ],
};

/**
 * Both answers start in the middle of a screen, with “Toque em Nova” and “Abra a turma”, and never
 * say where that screen is. The href to '/turmas' supplies the missing step, so it can't be
 * dropped without rewriting the text. The two limits a reader may run into are told as well: a
 * full class sends the next client to the waiting list, and a second tap on a name takes the
 * presence back.
 */
export const turmas: HelpSection = {
  id: 'turmas',
  title: 'Turmas (aulas em grupo)',
  items: [
    {
      q: 'Como crio uma turma com vagas limitadas?',
      a: 'Toque em Nova, escreva o nome, marque os dias, o horário e o número de vagas e inscreva os clientes. Quando a turma lota, quem vier depois entra na lista de espera.',
      href: '/turmas',
      link: 'Abrir turmas',
    },
    {
      q: 'Como faço a chamada da turma?',
      a: 'Abra a turma: em “Chamada” aparecem os inscritos da próxima aula. Toque no nome de quem veio para marcar a presença e toque de novo para desmarcar.',
      href: '/turmas',
      link: 'Abrir turmas',
    },
  ],
};
