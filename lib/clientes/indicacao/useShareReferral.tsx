/*
 * Makes the message that a client passes on to friends, with a link that holds the client's code.
 * The code is made at the first sharing and saved with the client, and later ones reuse it.
 */
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

import { makeReferralCode, referralLink, referralShareText } from './referralLink';

/** Sends a client the link for friends. Gives false, and says why, while nobody can book online. */
export function useShareReferral({ id, name, phone, referralCode }: Client): () => Promise<boolean> {
  const { clients, saveClient } = useData();
  const { name: business, booking, referral = {} } = useProfile().profile;
  const chat = useWhatsApp();
  const { show } = useToast();
  return async () => {
    const slug = booking?.enabled && booking.slug;
    if (!slug) {
      show('Ative a agenda online para ter o link de indicação.');
      return false;
    }
    const taken = clients.flatMap((client) => client.referralCode ?? []);
    const code = referralCode || makeReferralCode({ id, name }, new Set(taken));
    // Awaited before the chat: if saving throws, no link goes out with a code that no record
    // holds.
    if (!referralCode) await saveClient({ id, referralCode: code });
    // While no amount is set, the text promises no gain.
    const discount = { kind: referral.friendKind, amount: referral.friendAmount };
    chat(phone, referralShareText(business, referralLink(APP_URL, slug, code), discount));
    return true;
  };
}
