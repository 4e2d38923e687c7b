import { NOTICES_BEFORE, NOTICES_COME } from '@/lib/agenda/noticeHours';
import { notificationsSupported } from '@/native/notifications';

const NOTICES = notificationsSupported ? `${NOTICES_BEFORE}, seu celular avisa você` : NOTICES_COME;

/** What the main screens tell at the first visits. */
export const TIPS = {
  inicio: {
    title: 'Seu painel do dia',
    text: 'Aqui você vê o que importa hoje: contas, dinheiro, o que fazer no negócio e quem merece um velmora. Use os atalhos para lançar, agendar ou cobrar com 1 toque.',
  },
  agenda: {
    title: 'Agenda',
    text: `Mude a visão entre o dia e a semana. Toque num horário para ver o atendimento. ${NOTICES}, e com 1 toque você manda o lembrete no WhatsApp do cliente.`,
  },
  clientes: {
    title: 'Clientes',
    text: 'Busque por nome, telefone ou serviço. Use "Importar do celular" para trazer seus contatos de uma vez.',
  },
  financeiro: {
    title: 'Financeiro',
    text: 'Veja o lucro do mês e mude de mês nas setas. Lance despesas para saber quanto sobra de verdade.',
  },
} as const;

export type TipId = keyof typeof TIPS;

/** The list of put-away tips with one or more added. It also holds ids of other screens' cards. */
export function tipsAfterDismiss(seen: string[] = [], ...ids: string[]): string[] {
  return [...new Set([...seen, ...ids])];
}
