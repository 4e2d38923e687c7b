/*
 * Reads and writes a person's learning progress as one row of the `edu_progress` table. It
 * translates between the column names and the fields of `LearningProgress`, and leaves the joining
 * of two versions to the store that calls it. Both directions pass on the server's `synced_at`, by
 * which the caller learns how recent the exchanged row is.
 */
import type { SupabaseClient } from '@supabase/supabase-js';

import { answerOf } from '@/lib/data/sync/accountTable';
import type { Month } from '@/lib/format/months';

import { changedAt } from './merge';
import type { RemoteProgress } from './progressStore';
import { NEW_PROGRESS, type LearningProgress } from './records';

interface Row {
  done: LearningProgress['done'] | null;
  pct: number | null;
  updated_at: number;
  synced_at: number;
  quizzes: LearningProgress['quizzes'] | null;
  last_summary_month: Month | null;
}

/** The progress in the backend. `onSeen` gets the server's stamp of what was read or written. */
export function remoteProgress(client: SupabaseClient, onSeen: (stamp: number) => void): RemoteProgress {
  const table = () => client.from('edu_progress');
  return {
    async fetch(userId) {
      const row = await answerOf(
        { client, userId },
        table()
          .select('done, pct, updated_at, synced_at, quizzes, last_summary_month')
          .eq('user_id', userId)
          .maybeSingle<Row>(),
      );
      if (row) onSeen(row.synced_at);
      // Without a row this is null, which the store takes as a person who has nothing in the
      // backend yet.
      return row && fromRow(row);
    },
    async upsert(userId, progress) {
      const { done, pct, quizzes, lastSummaryMonth: last_summary_month } = progress;
      // Progress that carries no time of change gives 0, and the present time is sent in its
      // place.
      const updated_at = changedAt(progress) || Date.now();
      const row = { user_id: userId, done, pct, updated_at, quizzes, last_summary_month };
      const written = await answerOf(
        { client, userId },
        table().upsert(row).select('synced_at').returns<Pick<Row, 'synced_at'>[]>(),
      );
      // Nothing was written when another device was faster; the next sync joins both.
      written.forEach(({ synced_at }) => onSeen(synced_at));
    },
  };
}

/**
 * Columns that are null get the values of someone who has not begun. `??` lets a `pct` of 0 stand.
 */
const fromRow = ({ done, pct, updated_at, quizzes, last_summary_month }: Row): LearningProgress => ({
  done: done ?? {},
  pct: pct ?? NEW_PROGRESS.pct,
  quizzes: quizzes ?? {},
  lastSummaryMonth: last_summary_month,
  updatedAt: updated_at,
});
