import { backend } from '@/lib/data/sync/backend';

import type { LoyaltyRedemption } from './loyalty';

/** All rewards that a client has ever asked for, the newest first. They live in the backend alone. */
export async function loadRedemptions(clientId: string): Promise<LoyaltyRedemption[]> {
  const { data, error } = await backend
    .from('loyalty_redemptions')
    .select('id, client_id, reward, points, status, created_at')
    .eq('client_id', clientId)
    .order('created_at', { ascending: false });
  if (error) throw error;
  return data.map((row) => ({
    id: row.id,
    clientId: row.client_id,
    reward: row.reward,
    points: row.points,
    status: row.status as LoyaltyRedemption['status'],
    createdAt: row.created_at,
  }));
}

/** Hands the reward over, or gives the points back. */
export async function settleRedemption(id: string, status: 'entregue' | 'cancelado'): Promise<void> {
  const { data, error } = await backend
    .from('loyalty_redemptions')
    .update({ status, updated_at: new Date().toISOString() })
    .eq('id', id)
    .select('id');
  if (error) throw error;
  // Row security refuses in silence.
  if (data.length === 0) throw new Error('Nothing was changed');
}
