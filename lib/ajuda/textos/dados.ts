/*
 * Supplies the help answers on data and backup, on common problems and on the kits for each
 * profession, as three constant sections. They are separate exports, so each can be placed on its
 * own. Some answers are procedures whose steps depend on their order, and some refer to labels and
 * positions on screens defined elsewhere.
 */
import type { HelpSection } from '../records';

/**
 * In the answer about a new phone the old one comes first for a reason: an entry still waiting to
 * be sent exists only there, and the new phone gets its data from the cloud. Lock PINs are the
 * stated exception, as they stay on the device.
 */
export const dados: HelpSection = {
  id: 'dados',
  title: 'Dados, backup e privacidade',
  items: [
    {
      q: 'Meus dados estão seguros?',
      a: 'Eles ficam no seu aparelho e na nuvem da sua conta, que só você abre. Para mais privacidade no celular, ligue o Bloqueio por área, com digital, rosto ou PIN. Você pode exportar ou apagar tudo quando quiser.',
    },
    {
      q: 'Como faço backup?',
      a: 'Seus dados vão para a nuvem sozinhos, e toda semana uma cópia completa fica guardada lá; dá para mudar para todo mês. Você também pode exportar a cópia em um arquivo, com senha se quiser. A senha não pode ser recuperada: guarde bem.',
      href: '/ajustes/dados',
      link: 'Abrir dados',
    },
    {
      q: 'Vou trocar de celular. O que faço?',
      a: 'No aparelho antigo, abra Mais › Sem internet e sincronização e veja se não há nada esperando envio. No novo, entre com o mesmo e-mail: tudo volta da nuvem. PINs de bloqueio ficam só no aparelho e precisam ser criados de novo.',
    },
  ],
};

/**
 * “No fim desta tela” holds only while the sections are shown on the screen that ends with “Enviar
 * sugestão ou problema”; shown elsewhere, the sentence misleads. The synchronising answer starts
 * at the device where the entry was made, since the other one can fetch it only after it has been
 * sent.
 */
export const problemas: HelpSection = {
  id: 'problemas',
  title: 'Problemas comuns',
  items: [
    {
      q: 'Não recebo notificações. O que faço?',
      a: 'Toque em “Ativar e reagendar lembretes” e permita os avisos do Velmora nos ajustes do celular. Se o aparelho economiza bateria fechando apps, tire o Velmora dessa lista. No navegador, os avisos de atendimento ficam desligados.',
      href: '/ajustes/notificacoes',
      link: 'Abrir notificações',
    },
    {
      q: 'Faltam dados no outro aparelho. Por quê?',
      a: 'Confira se os dois estão na mesma conta e com internet. Depois, abra Mais › Sem internet e sincronização em cada um e toque em “Sincronizar agora”, começando por onde você fez o lançamento.',
    },
    {
      q: 'Apareceu “Algo deu errado nesta tela”. E agora?',
      a: 'Seus dados continuam guardados. Toque em “Tentar de novo” ou em “Voltar ao início”. O registro técnico do erro segue para quem faz o Velmora; se acontecer outra vez, conte o que você estava fazendo em “Enviar sugestão ou problema”, no fim desta tela.',
    },
    {
      q: 'O código para entrar não chegou. O que faço?',
      a: 'Veja no spam e confira se o e-mail está escrito certo. Espere um minuto, toque em Voltar e peça outro código: só o mais novo vale. Se você criou uma senha, pode entrar com ela sem esperar.',
    },
  ],
};

/**
 * The second answer lists the twelve kits by hand, so a kit added or renamed in the app has to be
 * changed here too. The same goes for the sample terms, 7 days for escova and 30 for raiz.
 */
export const kits: HelpSection = {
  id: 'kits',
  title: 'Kits por área',
  items: [
    {
      q: 'O que é um kit de profissão?',
      a: 'É um começo pronto para o seu trabalho: serviços com preço sugerido e prazo de volta, mensagens no jeito da área e atalhos no Início. Aplique em Mais › Perfil e conta; nada do que você cadastrou é apagado.',
    },
    {
      q: 'Quais kits existem?',
      a: 'Barbearia, salão, estética, unhas, sobrancelha e cílios, saúde, aulas e consultoria, pets, automotivo, alimentação, loja e serviços gerais. O app escolhe pelo que você escreve em Profissão.',
    },
    {
      q: 'O que os kits de beleza trazem?',
      a: 'Serviços da área com o tempo em que cada um costuma voltar: no salão, por exemplo, escova em 7 dias e raiz em 30. Vêm também mensagens no tom da área e atalhos para horários vagos e campanhas.',
    },
  ],
};
