import type { CampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import { today } from '@/lib/format/dates';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { birthdayCoupon, couponLine, dateMessage, withBirthdayCoupon } from './greetings';
import type { UpcomingDate } from './upcoming';

/** Congratulates a client by WhatsApp, with a coupon of their own where the business gives one. */
export function useGreeting(chat: CampaignChat): (item: UpcomingDate) => void {
  const { profile, update } = useProfile();
  const { name: profissional, templates, birthdayCoupon: settings } = profile;
  return (item) => {
    const { client, kind, date, id } = item;
    const gives = settings?.enabled && (settings.amount ?? 0) > 0;
    const coupon = gives ? birthdayCoupon(client.id, date, settings) : null;
    const text =
      kind === 'aniversario'
        ? fillTemplate(templates.aniversario, client, null, profile) + couponLine(coupon)
        : dateMessage(item, profissional, coupon);
    // Nobody is promised a coupon who gets no message.
    if (chat.send(id, client, text) && coupon) {
      update(({ coupons }) => ({ coupons: withBirthdayCoupon(coupons, coupon, today()) }));
    }
  };
}
