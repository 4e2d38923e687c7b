import { FROM_APP } from '@/lib/agenda/noticeHours';
import type { ReturnBucket } from '@/lib/clientes/followUp';

/** The lists of clients to follow up, in the order of their chips, with what is said while one is empty. */
export const RETURN_LISTS: Record<ReturnBucket, { label: string; emptyTitle: string; emptyText: string }> = {
  hoje: {
    label: 'Para chamar',
    emptyTitle: 'Tudo em dia',
    emptyText: `Ninguém no dia de voltar agora. Quando chegar a hora de alguém, aparece aqui (e você recebe um aviso de manhã${FROM_APP}).`,
  },
  semana: {
    label: '7 dias',
    emptyTitle: 'Nenhum cliente aqui',
    emptyText: 'Nenhum cliente com velmora previsto nos próximos 7 dias.',
  },
  chamados: {
    label: 'Chamados',
    emptyTitle: 'Nenhum cliente aqui',
    emptyText: 'Quem você chamar aparece aqui até marcar o horário.',
  },
  adiados: {
    label: 'Adiados',
    emptyTitle: 'Nenhum cliente aqui',
    emptyText: 'Nenhum cliente adiado.',
  },
  sumidos: {
    label: 'Sumidos',
    emptyTitle: 'Nenhum cliente aqui',
    emptyText: 'Ninguém com mais de 30 dias de atraso. Para campanhas maiores, use Campanhas.',
  },
};

export const RETURN_ORDER = Object.keys(RETURN_LISTS) as ReturnBucket[];

/** Called or put off: there is nothing to do about these clients for now. */
export const isSettled = (list: ReturnBucket): boolean => list === 'chamados' || list === 'adiados';
