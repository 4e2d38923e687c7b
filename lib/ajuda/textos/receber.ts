/*
 * Gathers the answers on deposits, gift cards, quotes, the subscription club, attachments, forms,
 * special dates, reviews and the reception queue in one constant section. Some entries open a
 * screen directly and may start in the middle of a task, as “Crie o vale” does; those without an
 * href have to name the tab, profile or search term first. Limits such as 5 minutes of voice, 10
 * MB for a file and 31 days of dates ahead are typed text, not values taken from the code that
 * applies them, so the two have to be kept in step by hand.
 */
import type { HelpSection } from '../records';

/**
 * The NPS answer gives the formula in words: with ten replies, six of 9 or 10, three of 7 or 8 and
 * one of 6 or less, the result is 60 − 10 = 50, and the middle three count only in the total. The
 * deposit answers depend on an order: the Pix key must exist first, the slot then stays
 * “aguardando sinal”, and only the user's own “Sinal recebido” ends the wait. Who is exempt from
 * the deposit is told in a separate answer, with two independent ways, one by number of
 * appointments and one for a single client.
 */
export const receber: HelpSection = {
  id: 'receber',
  title: 'Sinal, vales, orçamentos e clube',
  items: [
    {
      q: 'Como peço sinal na agenda online?',
      a: 'Em “Sinal por Pix”, escolha um valor fixo ou uma porcentagem; a chave Pix precisa estar cadastrada. O horário fica “aguardando sinal” até você conferir o Pix e tocar em “Sinal recebido”, e o valor é descontado na cobrança final.',
      href: '/ajustes/agenda-online',
      link: 'Abrir agenda online',
    },
    {
      q: 'Como vendo um vale-presente?',
      a: 'Crie o vale com valor, validade e o nome de quem ganha, e envie o link pelo WhatsApp. Para usar, abra o atendimento e toque em “Pagar com vale-presente”: o saldo que sobrar continua valendo.',
      href: '/vale-presente',
      link: 'Abrir vale-presente',
    },
    {
      q: 'Como faço um orçamento?',
      a: 'Monte os itens, o desconto e a validade e envie o link. O cliente aceita ou recusa pelo celular e a resposta aparece aqui. Depois de aceito, o botão Agendar marca o atendimento.',
      href: '/orcamentos',
      link: 'Abrir orçamentos',
    },
    {
      q: 'O que é o clube de assinatura?',
      a: 'É uma mensalidade com atendimentos inclusos, como quatro barbas por mês. O app mostra quem está em dia, prepara a cobrança no WhatsApp e conta quantos atendimentos restam. O pagamento você confirma à mão.',
      href: '/clube',
      link: 'Abrir clube',
    },
    {
      q: 'Onde anexo fotos e PDFs?',
      a: 'No perfil do cliente, no atendimento, no produto, na despesa e no orçamento. Dá para tirar a foto, escolher da galeria ou anexar um arquivo de até 10 MB. Tudo fica privado, no aparelho e na sua conta.',
    },
    {
      q: 'Como gravo uma nota de voz?',
      a: 'No perfil do cliente ou no atendimento, toque em “Gravar nota de voz”, fale por até 5 minutos e salve. Serve para lembrar preferências e combinados; o cliente não ouve.',
    },
    {
      q: 'Como funciona a indicação de clientes?',
      a: 'Em Mais, busque por “Indicação de clientes” e ligue o programa. No perfil de cada cliente aparece “Enviar link de indicação”: o amigo ganha desconto no primeiro agendamento e, depois de atendido, quem indicou ganha um cupom.',
    },
    {
      q: 'Posso criar meus próprios formulários?',
      a: 'Pode. Em Mais, busque por “Formulários” e monte perguntas de texto, sim ou não, escolha, número e data, com assinatura se quiser. Envie pelo perfil do cliente; as respostas ficam guardadas nele.',
    },
    {
      q: 'Como guardo as datas especiais dos clientes?',
      a: 'No perfil do cliente, em “Datas especiais”, toque em Adicionar e escreva o nome e o dia, como casamento ou formatura. O aniversário fica no cadastro do cliente.',
    },
    {
      q: 'O app avisa quando uma data está chegando?',
      a: 'Em Campanhas, na parte Datas, aparecem as dos próximos 31 dias, com a mensagem pronta. No celular, o aviso das 8h fala dos aniversariantes do dia; ligue em Mais › Automações.',
    },
    {
      q: 'Como dou um cupom de aniversário?',
      a: 'Em Campanhas, na parte Datas, ligue “Cupom de aniversário” e escolha o desconto e por quantos dias vale. Ao parabenizar, o app cria um cupom só daquele cliente e põe o código na mensagem.',
      href: '/campanhas',
      link: 'Abrir campanhas',
    },
    {
      q: 'O que é o NPS da pesquisa de satisfação?',
      a: 'É a nota de 0 a 10 para “quanto você recomendaria”. Em Mais, busque por “Avaliações” e ligue a pergunta: ela aparece junto das estrelas, com uma pergunta extra sua. O resultado é a parte de notas 9 e 10 menos a de notas até 6.',
    },
    {
      q: 'Como escolho os depoimentos da minha página?',
      a: 'Em Mais, busque por “Avaliações” e toque em Mostrar ou Ocultar em cada depoimento. Só aparecem os de 4 ou 5 estrelas que o cliente autorizou, sempre sem o nome dele.',
    },
    {
      q: 'Como atendo por chamada de vídeo?',
      a: 'No atendimento, em “Chamada de vídeo”, toque em “Gerar sala de vídeo” ou cole o link do Meet, do Zoom ou de outro serviço. O link vai junto na confirmação e no lembrete.',
    },
    {
      q: 'Posso dispensar o sinal de clientes fiéis?',
      a: 'Pode, de duas formas: em Mais, busque por “Agenda online” e diga a partir de quantos atendimentos o sinal deixa de ser pedido; ou abra o perfil de um cliente e ligue “Dispensar sinal” só para ele.',
    },
    {
      q: 'Como evito que minha agenda online pareça vazia?',
      a: 'Em Mais, busque por “Agenda online”: lá, “Parecer ocupado” esconde parte dos horários livres de quem agenda pelo link. O primeiro horário livre de cada dia sempre aparece, e a sua agenda no app não muda.',
    },
    {
      q: 'Como abro, envio ou apago um anexo?',
      a: 'Toque no anexo para ver em tela cheia. Ali ficam os botões para compartilhar e excluir; no PDF, “Abrir / enviar” passa o arquivo para outro app. Um anexo que ainda não está neste aparelho precisa de internet para abrir.',
    },
    {
      q: 'Dá para gerar PDF do orçamento e do relatório do mês?',
      a: 'Dá. Abra o orçamento e toque em “Gerar PDF do orçamento”. Para o mês, abra Mais › Relatório mensal e toque em “Gerar PDF do mês”.',
      href: '/orcamentos',
      link: 'Abrir orçamentos',
    },
    {
      q: 'Como organizo quem chega sem hora marcada?',
      a: 'Na Recepção, adicione a pessoa à fila ou ligue “Receber clientes pela fila” e compartilhe o link: ela acompanha a posição pelo celular. Toque em Chamar e depois em Atender.',
      href: '/recepcao',
      link: 'Abrir recepção',
    },
    {
      q: 'Como o cliente avisa que chegou?',
      a: 'Na Recepção, ligue “Ativar check-in por telefone” e deixe o link aberto num tablet ou imprima o QR Code. O cliente digita o telefone e aparece em “Já chegaram”.',
      href: '/recepcao',
      link: 'Abrir recepção',
    },
  ],
};
