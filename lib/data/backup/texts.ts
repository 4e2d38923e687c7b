import { fmtMoment } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

import type { BackupFile, RestoreMode } from './backupFile';

export const photos = (count: number): string => counted(count, 'foto');

/** "1 cliente, 12 atendimentos" */
export const inBook = (lists: { clients: readonly unknown[]; appointments: readonly unknown[] }): string =>
  `${counted(lists.clients.length, 'cliente')}, ${counted(lists.appointments.length, 'atendimento')}`;

/** Whatever else is in a backup: a list only when something is in it. */
function otherLists(stores: object): string {
  const lists = Object.values(stores).filter((value) => !Array.isArray(value) || value.length > 0);
  return counted(lists.length, 'outra lista', 'outras listas');
}

export const savedText = ({ clients, appointments, stores = {} }: BackupFile): string =>
  `Backup salvo: ${inBook({ clients, appointments })} e ${otherLists(stores)}.`;

/** What goes behind the good news when the device could not get all photos from the cloud. */
export const missingText = (missing: number): string =>
  missing === 0 ? '' : ` Sem ${photos(missing)}: não deu para baixar da nuvem agora.`;

export const restoredText = (file: BackupFile, mode: RestoreMode, others: number): string =>
  `Backup restaurado (${mode === 'merge' ? 'juntou' : 'substituiu'}): ` +
  `${inBook(file)}${others ? `, ${counted(others, 'outro item', 'outros itens')}` : ''}.`;

/** What the person is about to restore. */
export function aboutBackup({ exportedAt, clients, appointments, media = [], stores }: BackupFile): string {
  const at = new Date(exportedAt);
  const lists = stores ? `, ${otherLists(stores)}` : '';
  return (
    `De ${Number.isNaN(at.getTime()) ? 'data desconhecida' : fmtMoment(at)}: ` +
    `${inBook({ clients, appointments })}, ${photos(media.length)}${lists}.`
  );
}

/** What takes all clients and visits away, and what is said before. */
export const ERASE = 'Apagar clientes e atendimentos';
export const ERASES =
  'Remove todos os clientes e atendimentos deste aparelho, da nuvem e dos seus outros aparelhos. Exporte um backup ' +
  'antes.';
