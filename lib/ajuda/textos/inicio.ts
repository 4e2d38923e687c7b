/*
 * Introduces the app to a new user: where to begin, what the areas are, how to sign in and what
 * works without internet. It is a single constant section of fixed strings, read in no particular
 * way by the code here. Several statements are repeated in other sections, such as data coming
 * back from the cloud after signing in with the same e-mail, so a change in that behaviour means
 * editing more than one answer. Quoted labels such as “Comece por aqui” have to match the screens
 * letter for letter, because the reader looks for them there.
 */
import type { HelpSection } from '../records';

/**
 * Some answers set limits that a shorter wording could lose. The assistant records a phrase such
 * as “gastei 30 no mercado” only after the user confirms it. The health score averages just what
 * the app can already measure, out of four parts for the home and four for the business, so a
 * missing part is not described as a zero. Working offline covers entries in the installed app,
 * whereas opening or reloading the page in a browser still needs a connection. Example data can be
 * removed without touching the user's own records, and figures of home and business are never
 * added together.
 */
export const inicio: HelpSection = {
  id: 'inicio',
  title: 'Primeiros passos',
  items: [
    {
      q: 'O que é o Velmora?',
      a: 'É um app para quem trabalha por conta própria organizar clientes, agenda, cobranças, loja e o dinheiro de casa no mesmo lugar. As mensagens saem prontas para o WhatsApp, mas quem envia é sempre você.',
    },
    {
      q: 'Por onde eu começo?',
      a: 'Siga a lista “Comece por aqui” no Início: ela mostra o próximo passo e some quando tudo estiver feito. As funções ficam em Mais; se não achar alguma, toque em “Ver todas as funções” no fim da lista ou em “Buscar uma função”.',
    },
    {
      q: 'O que é o cartão “Hoje na sua vida”?',
      a: 'Ele junta o que pede atenção hoje, do mais urgente para o menos: contas que vencem, quem cobrar, quem chamar e quanto sobra no mês. Para as contas da casa aparecerem, cadastre cada uma uma vez, com valor e vencimento.',
      href: '/contas',
      link: 'Abrir contas',
    },
    {
      q: 'O que o Assistente sabe responder?',
      a: 'Perguntas sobre os seus números: saldo, gastos, contas, metas, faturamento, quem vem hoje, quem deve e mais. Também lança por frase, como “gastei 30 no mercado”, depois que você confirma. As respostas são calculadas no aparelho, até sem internet.',
      href: '/assistente',
      link: 'Abrir assistente',
    },
    {
      q: 'O que é a nota de saúde financeira, de 0 a 100?',
      a: 'É uma média do que o app já consegue medir. Na casa: reserva de emergência, contas em dia, orçamento e sobra do mês. No negócio: faturamento, clientes que voltam, faltas e meta do mês. Toque em um item para abrir a tela dele.',
    },
    {
      q: 'Como trago meus clientes de uma planilha ou de outro app?',
      a: 'Exporte a lista do outro app em CSV ou os contatos em .vcf e importe aqui: clientes repetidos são ignorados. Para escolher entre os contatos do próprio celular, toque em “Importar do celular” na aba Clientes.',
      href: '/importar',
      link: 'Importar agora',
    },
    {
      q: 'Dá para ver o app funcionando antes de cadastrar?',
      a: 'Sim. Em Mais › Dados e exportar, toque em “Carregar dados de exemplo”: aparecem clientes, agenda, produtos, vendas e finanças de mentira. O botão “Apagar dados de exemplo” tira tudo depois, sem mexer no que é seu.',
      href: '/ajustes/dados',
      link: 'Abrir dados',
    },
    {
      q: 'O que são as áreas Serviços, Loja e Pessoal?',
      a: 'Cada área tem o próprio Início, as próprias abas e os próprios números; nada é somado entre casa e negócio. Com duas ou mais áreas ligadas, toque no nome da área no alto do Início para trocar. Ligue e desligue áreas em Mais › Aparência e áreas.',
    },
    {
      q: 'Como entro em uma conta que já tenho?',
      a: 'Na tela de entrada, toque em Entrar e use o mesmo e-mail de antes: seus dados voltam da nuvem. Se este aparelho está em outra conta, saia dela primeiro em Mais › Perfil e conta › Sair da conta.',
      href: '/ajustes/conta',
    },
    {
      q: 'Como crio uma conta?',
      a: 'Na tela de entrada, toque em “Criar conta”, escreva nome, e-mail e uma senha e digite o código que chega no e-mail. Uma conta basta para todas as áreas e para todos os seus aparelhos.',
    },
    {
      q: 'Posso entrar com senha ou com o Google?',
      a: 'Pode. Dá para entrar com senha, com um código enviado ao seu e-mail ou, quando o botão aparece na tela de entrada, com o Google. Para criar ou trocar a senha, abra Mais › Perfil e conta.',
      href: '/ajustes/conta',
      link: 'Abrir conta',
    },
    {
      q: 'O Velmora funciona sem internet?',
      a: 'Funciona: agenda, clientes, vendas e lançamentos ficam salvos no aparelho e são enviados quando a conexão voltar. Precisam de internet a agenda online, os links dos clientes e o primeiro acesso. Usando pelo navegador, abrir ou recarregar a página também precisa.',
    },
    {
      q: 'Como deixo o Velmora na tela inicial do celular?',
      a: 'Se você usa pelo navegador, abra o menu do Chrome (três pontinhos) e toque em “Adicionar à tela inicial”. No iPhone, abra no Safari, toque em Compartilhar e em “Adicionar à Tela de Início”. O ícone abre o Velmora direto.',
    },
  ],
};
