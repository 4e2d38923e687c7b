import type { Outbox } from './outbox';
import type { QueuedCampaign } from './outboxList';
import type { Campaign, CampaignResult } from './sendCampaign';

/**
 * Sends the campaigns that wait, one after the other, until one fails. What the limit of the day leaves out, or a
 * failure, waits on.
 */
export async function sendQueued(
  outbox: Pick<Outbox, 'list' | 'settle'>,
  send: (campaign: Campaign) => Promise<CampaignResult>,
  onSent: (campaign: QueuedCampaign, result: CampaignResult) => void,
): Promise<void> {
  const find = (id: string) => outbox.list().find((item) => item.id === id);
  for (const { id } of outbox.list()) {
    const campaign = find(id);
    // A chat is sent by the person; another campaign may have been discarded meanwhile.
    if (campaign?.kind !== 'email') continue;
    const result = await send(campaign);
    const { sent, rest, unsent } = result;
    const failed = unsent.length > 0;
    outbox.settle(id, { tried: campaign.clientIds, left: [...rest, ...unsent], failed });
    if (sent > 0) onSent(campaign, result);
    if (failed) return;
  }
}
