import { backend } from '@/lib/data/sync/backend';

export interface Campaign {
  /** The backend sends nothing twice under the same id, also when its answer was lost. */
  id: string;
  clientIds: readonly string[];
  subject: string;
  message: string;
}

export interface CampaignResult {
  sent: number;
  /** Clients left out by the limit of the day. */
  rest: readonly string[];
  /** Clients to whom nothing could be sent now, for want of a network or for another reason. */
  unsent: readonly string[];
  offline: boolean;
}

/** What one call of the server function did; it sends a portion only. */
interface Answer {
  sent: number;
  rest?: string[];
  /** Those for the next call. */
  next?: string[];
}

/**
 * Hands a campaign in, portion by portion. The backend takes clients and texts from its own tables: sync before. Each
 * mail has a link by which its reader unsubscribes, for which a business without a public address gets one.
 */
export async function sendCampaign(
  { id, clientIds, subject, message }: Campaign,
  hasSlug: boolean,
): Promise<CampaignResult> {
  if (!hasSlug) await backend.rpc('ensure_booking_slug');
  const result = { sent: 0, rest: [] as string[] };
  let next = clientIds;
  while (next.length > 0) {
    const { data, error } = await backend.functions.invoke<Answer>('send-campaign', {
      body: { id, clientIds: next, subject, message },
    });
    if (!data) return { ...result, unsent: next, offline: isUnreachable(error) };
    result.sent += data.sent;
    result.rest.push(...(data.rest ?? []));
    const left = data.next ?? [];
    // Another call is at these: a later try finds out what became of it.
    if (left.length === next.length) return { ...result, unsent: left, offline: false };
    next = left;
  }
  return { ...result, unsent: [], offline: false };
}

/** The name that the client library gives to a call without any answer. */
const isUnreachable = (error: unknown): boolean => (error as Error | null)?.name === 'FunctionsFetchError';
