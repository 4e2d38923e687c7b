import { fmtMoment } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

import type { BackupFile, RestoreMode } from './backupFile';

export const photos = (count: number): string => counted(count, 'foto');

/** Whatever else is in a backup: a list only when something is in it. */
const othersIn = (stores: object): number =>
  Object.values(stores).filter((value) => !Array.isArray(value) || value.length > 0).length;

export const savedText = ({ clients, appointments, stores = {} }: BackupFile): string =>
  `Backup salvo: ${clients.length} clientes, ${appointments.length} atendimentos e ` +
  `${othersIn(stores)} outras listas.`;

/** What goes behind the good news when the device could not get all photos from the cloud. */
export const missingText = (missing: number): string =>
  missing === 0 ? '' : ` Sem ${photos(missing)}: não deu para baixar da nuvem agora.`;

export const restoredText = (
  { clients, appointments }: BackupFile,
  mode: RestoreMode,
  others: number,
): string =>
  `Backup restaurado (${mode === 'merge' ? 'juntou' : 'substituiu'}): ` +
  `${clients.length} clientes, ${appointments.length} atendimentos${others ? `, ${others} outros itens` : ''}.`;

/** What the person is about to restore. */
export function aboutBackup({ exportedAt, clients, appointments, media = [], stores }: BackupFile): string {
  const at = new Date(exportedAt);
  const lists = stores ? `, ${othersIn(stores)} outras listas` : '';
  return (
    `De ${Number.isNaN(at.getTime()) ? 'data desconhecida' : fmtMoment(at)}: ${clients.length} clientes, ` +
    `${appointments.length} atendimentos, ${photos(media.length)}${lists}.`
  );
}

/** What takes all clients and visits away, and what is said before. */
export const ERASE = 'Apagar clientes e atendimentos';
export const ERASES =
  'Remove todos os clientes e atendimentos deste aparelho, da nuvem e dos seus outros aparelhos. Exporte um backup ' +
  'antes.';
