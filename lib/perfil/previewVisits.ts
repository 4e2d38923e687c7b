/*
 * Holds four invented visits, in order of start time and spread over two columns, so that previews
 * have something to show without a real client.
 */
import type { PanelStatus } from '@/lib/agenda/atendimento/status';
import type { Time } from '@/lib/format/dates';

/** Someone who does not exist, and their visit, for the previews. */
export interface PreviewVisit {
  name: string;
  time: Time;
  service: string;
  status: PanelStatus;
  /** Who of two does it. */
  column: 0 | 1;
  /**
   * Counts steps of 30 minutes: 3 from 11:30 ends at 13:00.
   */
  halfHours: number;
}

/**
 * The tuple type lets callers read index 0 to 3 without a check for undefined.
 */
export const PREVIEW_VISITS: [PreviewVisit, PreviewVisit, PreviewVisit, PreviewVisit] = [
  { name: 'Marina Duarte', time: '09:00', service: 'Corte', status: 'concluido', column: 0, halfHours: 2 },
  { name: 'Rafael Moraes', time: '10:00', service: 'Barba', status: 'atendimento', column: 1, halfHours: 2 },
  { name: 'Camila Rocha', time: '10:30', service: 'Escova', status: 'confirmado', column: 0, halfHours: 2 },
  {
    name: 'Diego Prado',
    time: '11:30',
    service: 'Corte + barba',
    status: 'agendado',
    column: 1,
    halfHours: 3,
  },
];
