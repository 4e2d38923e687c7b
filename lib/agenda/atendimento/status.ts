import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import type { AppointmentFields } from '@/lib/data/records/operations';
import type { ThemeColors } from '@/lib/theme/colors';

import { isActive } from '../isActive';

/** The steps of a visit on its day, in the order in which legends and sheets show them. */
export const PANEL_STATUSES = [
  'agendado',
  'confirmado',
  'chegou',
  'atendimento',
  'concluido',
  'faltou',
] as const;
export type PanelStatus = (typeof PANEL_STATUSES)[number];

export const PANEL_LABEL: Record<PanelStatus, string> = {
  agendado: STATUS_LABEL.Agendado,
  confirmado: STATUS_LABEL.Confirmado,
  chegou: 'Chegou',
  atendimento: 'Em atendimento',
  concluido: STATUS_LABEL.Realizado,
  faltou: STATUS_LABEL['No-show'],
};

type Step = 'chegou' | 'atendimento' | 'concluido';

/** What follows a status; after the last two, nothing does. */
export const NEXT_STEP: Partial<Record<PanelStatus, Step>> = {
  agendado: 'chegou',
  confirmado: 'chegou',
  chegou: 'atendimento',
  atendimento: 'concluido',
};

/** The button that leads to a step. */
export const STEP_LABEL: Record<Step, string> = {
  chegou: 'Chegou',
  atendimento: 'Iniciar',
  concluido: 'Concluir',
};

/** Null when the visit was cancelled: it then belongs to no day. */
export function panelStatus(visit: Appointment): PanelStatus | null {
  if (visit.status === 'Cancelado') return null;
  if (visit.status === 'Realizado') return 'concluido';
  if (visit.status === 'No-show') return 'faltou';
  if (visit.startedAt) return 'atendimento';
  if (visit.checkedInAt) return 'chegou';
  return isConfirmed(visit) ? 'confirmado' : 'agendado';
}

/** What changes in a visit that moves to a step. Going back takes back what came after it. */
export function applyPanelStatus(visit: Appointment, next: PanelStatus, now = Date.now()): AppointmentFields {
  const status = isActive(visit) ? visit.status : isConfirmed(visit) ? 'Confirmado' : 'Agendado';
  const checkedInAt = visit.checkedInAt || new Date(now).toISOString();
  const steps: Record<PanelStatus, AppointmentFields> = {
    agendado: { status: 'Agendado', checkedInAt: null, startedAt: 0 },
    confirmado: { status: 'Confirmado', checkedInAt: null, startedAt: 0 },
    chegou: { status, checkedInAt, startedAt: 0 },
    atendimento: { status, checkedInAt, startedAt: now },
    concluido: { status: 'Realizado', checkedInAt },
    faltou: { status: 'No-show', startedAt: 0 },
  };
  return steps[next];
}

interface StatusColors {
  /** For text, dots and borders. */
  fg: string;
  bg: string;
}

export function statusStyle(c: ThemeColors, isDark: boolean): Record<PanelStatus, StatusColors> {
  return {
    agendado: { fg: isDark ? '#C9D3CE' : '#4A5852', bg: c.surface2 },
    confirmado: isDark
      ? { fg: '#9DB2FF', bg: 'rgba(157,178,255,0.16)' }
      : { fg: '#2F4BE0', bg: 'rgba(47,75,224,0.10)' },
    chegou: isDark
      ? { fg: '#4FE3D0', bg: 'rgba(79,227,208,0.16)' }
      : { fg: '#006A8A', bg: 'rgba(0,106,138,0.10)' },
    atendimento: { fg: c.warn, bg: c.warnSoft },
    concluido: { fg: c.green, bg: c.greenSoft },
    faltou: { fg: c.danger, bg: c.dangerSoft },
  };
}

export const isConfirmed = ({ status, clientResponse }: Appointment): boolean =>
  status === 'Confirmado' || clientResponse === 'confirmado';
