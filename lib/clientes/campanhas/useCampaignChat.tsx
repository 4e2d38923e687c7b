import { useClientChat } from '@/lib/clientes/useClientChat';
import type { Client } from '@/lib/data/records';
import { useKept } from '@/lib/data/useKept';
import { useNow } from '@/lib/format/useNow';

import { isRecent, readMarks } from './sentMarks';

const KEY = 'campaign_sent';

export interface CampaignChat {
  /** Whether a message went out under this key within the last 30 days. */
  isSent(key: string): boolean;
  /** Opens WhatsApp and marks the key. Gives false, and says why, when the client has no number. */
  send(key: string, client: Client, text: string): boolean;
}

/** Sends campaign messages one by one; this device remembers to whom. */
export function useCampaignChat(): CampaignChat {
  const chat = useClientChat();
  const now = useNow();
  const [marks, change] = useKept(
    (get) => readMarks(get(KEY)),
    (value) => ({ [KEY]: JSON.stringify(value) }),
  );
  return {
    isSent: (key) => isRecent(marks, key, now),
    send(key, client, text) {
      const opens = chat(client, text);
      if (opens) change((before) => ({ ...before, [key]: Date.now() }));
      return opens;
    },
  };
}
