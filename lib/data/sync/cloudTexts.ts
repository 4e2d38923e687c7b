/*
 * Turns the state of the sync into the Portuguese texts that a person reads: where the backup
 * lies, whether changes arrive live, and how the last sync ended.
 */
import type { SyncResult } from '@/lib/data/records/sync';

import type { LiveState } from './realtime';

/** Where the account's data is kept beside the device. */
export const backedUpTo = (backend: string): string =>
  `Backup automático no ${/\.supabase\.co\b/.test(backend) ? 'Supabase' : 'servidor do Velmora'}`;

const EVERY_MINUTE = 'Usando sincronização a cada minuto';

/**
 * `Record` makes the compiler ask for a text whenever a `LiveState` is added.
 */
export const LIVE_TEXTS: Record<LiveState, { subtitle: string; right: string }> = {
  'ao-vivo': { subtitle: 'Mudanças de outros aparelhos chegam na hora', right: 'Ao vivo' },
  offline: { subtitle: 'Sem internet: tudo salvo no aparelho, envia ao voltar', right: 'Offline' },
  conectando: { subtitle: EVERY_MINUTE, right: 'Conectando' },
  off: { subtitle: EVERY_MINUTE, right: 'Desligado' },
};

export function syncResultText(last: SyncResult | null): string {
  if (!last) return 'Ainda não';
  // Comes before `ok`, so a skipped sync is never reported as done or failed.
  if (last.skipped) return 'Não aplicável (modo local)';
  return last.ok ? `ok · enviados ${last.pushed}, recebidos ${last.pulled}` : `falhou: ${last.error}`;
}
