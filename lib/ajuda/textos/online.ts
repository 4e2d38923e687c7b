/*
 * Covers booking by link, the public page, the brand colour and coupons in one constant section.
 * The entries here carry both href and link, so their texts can begin inside the screen the button
 * opens, as “Ligue” and “Preencha” do, without giving the menu path.
 */
import type { HelpSection } from '../records';

/**
 * The public page uses the link of the online booking, so the answer on its contents has to
 * mention that the booking must be on; otherwise a reader could fill in the page and find nothing
 * published. Three answers open '/ajustes/vitrine' and two open '/ajustes/agenda-online', so
 * moving either screen means changing several entries. Defaults are part of the promise too:
 * requests wait for confirmation unless the user chooses otherwise, and the directory starts
 * switched off.
 */
export const online: HelpSection = {
  id: 'online',
  title: 'Agenda online e vitrine',
  items: [
    {
      q: 'Como o cliente agenda sozinho?',
      a: 'Ligue “Receber agendamentos pelo link” e mande o seu link. O cliente escolhe serviço, dia e horário livre, sem baixar nada e sem ver outros clientes. Os pedidos esperam a sua confirmação, ou entram confirmados se você preferir.',
      href: '/ajustes/agenda-online',
      link: 'Abrir agenda online',
    },
    {
      q: 'O que aparece na minha vitrine pública?',
      a: 'Sua foto, a apresentação, os serviços com preço, os horários, a equipe, os pacotes à venda, a nota das avaliações e o botão para agendar. Ela usa o link da agenda online, que precisa estar ligada.',
      href: '/ajustes/vitrine',
      link: 'Editar vitrine',
    },
    {
      q: 'O cliente pode escolher com quem quer ser atendido?',
      a: 'Pode. Edite o profissional na equipe e ligue “Atende pela agenda online”. No seu link aparece a pergunta “Com quem?”, só com o nome de cada um.',
      href: '/equipe',
      link: 'Abrir equipe',
    },
    {
      q: 'Como mostro meu endereço no mapa?',
      a: 'Preencha “Endereço do atendimento” na vitrine e salve: a página mostra o endereço com um link que abre o mapa. Se você atende a domicílio, deixe em branco.',
      href: '/ajustes/vitrine',
      link: 'Editar vitrine',
    },
    {
      q: 'O que há de novo na vitrine?',
      a: 'A página diz se você está aberto agora e pode mostrar três destaques seus, o botão de WhatsApp e o índice de recomendação (NPS). Você também pode aparecer no diretório de profissionais, que vem desligado.',
      href: '/ajustes/vitrine',
      link: 'Editar vitrine',
    },
    {
      q: 'Como uso a cor da minha marca?',
      a: 'Em “Cor da marca”, escolha uma cor pronta ou escreva o código da sua. Ela pinta os botões das páginas que os clientes abrem. Para foto de fundo, logo e boas-vindas, busque por “Personalizar painel e agendamento” em Mais.',
      href: '/ajustes/agenda-online',
      link: 'Escolher a cor',
    },
    {
      q: 'Como crio um cupom de desconto?',
      a: 'Em Fidelidade e cupons, escreva o código, o desconto e, se quiser, a validade. O cliente digita o código ao agendar pelo link, ou você aplica no detalhe do atendimento.',
      href: '/ajustes/fidelidade',
      link: 'Abrir cupons',
    },
  ],
};
