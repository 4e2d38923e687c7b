/*
 * Holds the Portuguese texts about working without a connection. Two functions build a line from
 * the values passed in, and two fixed lists tell what does and does not work offline. Nothing here
 * reads the state of the connection, so the caller passes in the count and the login.
 */
import { notificationsSupported } from '@/native/notifications';

const MINUTE = 60_000;

/** The line of the banner that shows without a connection. */
export function offlineLine(pending: number, signedIn = true): string {
  if (pending === 0) {
    if (!signedIn) return 'Sem internet.';
    return 'Sem internet. O que lançar agora fica salvo e é enviado quando a conexão voltar.';
  }
  // Both words must agree with the count: 1 gives "alteração guardada … enviada", 3 gives
  // "alterações guardadas … enviadas".
  const [kept, sent] =
    pending === 1 ? ['alteração guardada', 'enviada'] : ['alterações guardadas', 'enviadas'];
  // "nele" refers back to "no aparelho" in the sentence below, so the two must stay together.
  const when = signedIn ? 'quando a conexão voltar' : 'quando você entrar de novo nele';
  return `Sem internet. ${pending} ${kept} no aparelho, ${sent} ${when}.`;
}

/** How long ago a moment was: "agora", "há 5 min", "ontem" … */
export function agoLabel(moment: number | null | undefined, now = Date.now()): string {
  // Zero counts as no moment at all, just like null and undefined.
  if (!moment) return 'ainda não';
  // Rounds down, so 59.9 minutes still reads "há 59 min"; a moment ahead of `now` comes out
  // negative and reads "agora".
  const minutes = Math.floor((now - moment) / MINUTE);
  if (minutes < 1) return 'agora';
  if (minutes < 60) return `há ${minutes} min`;
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return `há ${hours} h`;
  const days = Math.floor(hours / 24);
  // Days are full spans of 24 hours, not calendar dates: 47 h 59 min is 1 day, "ontem", and 48 h
  // is "há 2 dias".
  return days === 1 ? 'ontem' : `há ${days} dias`;
}

export const WORKS_OFFLINE: readonly string[] = [
  // A browser opens no page without a connection; one that is open goes on.
  notificationsSupported
    ? 'Abrir o app e ver todos os seus dados (também com o login vencido, se você já entrou neste aparelho)'
    : 'Ver todos os seus dados, com esta página já aberta (abrir ou recarregar precisa de internet)',
  'Lançar gastos e receitas, vendas no caixa, clientes e agendamentos',
  'Assistente: perguntas sobre seu dinheiro e negócio e lançar por texto',
  'Mostrar o QR do Pix para o cliente pagar (confira o recebimento no app do seu banco)',
  'Lembretes de atendimentos e contas que já estão agendados no aparelho',
  'Recibos, relatórios em PDF e backup no aparelho',
  'Ler a foto do recibo (no navegador, depois de preparar uma vez com internet)',
  'Preparar mensagens de WhatsApp e campanhas de e-mail: ficam na fila. Quando a internet voltar, você abre e envia cada WhatsApp; a campanha de e-mail sai sozinha',
];

export const NEEDS_INTERNET: readonly string[] = [
  'Entrar pela primeira vez, criar conta ou recuperar a senha',
  'Receber pagamentos pelo link de cobrança e saber se o cliente abriu o link',
  'Ver no outro aparelho o que você lançou neste (sincronização)',
  'Agenda online e links que o cliente abre',
  'Enviar as mensagens do WhatsApp (o Velmora prepara o texto; quem envia é você)',
];
