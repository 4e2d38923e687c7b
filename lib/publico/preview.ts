import type { Day } from '@/lib/format/dates';
import { bookingOf } from '@/lib/perfil/defaults';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import type { Profile } from '@/lib/perfil/records';

import type { PublicAgenda, PublicService } from './answers';

/** The booking page as the professional's clients would see it, out of what the device knows. */
export interface Preview {
  agenda: PublicAgenda;
  /** Where clients find the business; null while they can't. */
  slug: string | null;
  /** With pictures that this device can show. */
  style: PageStyle;
  brand: string | null;
}

const SHOWN_SERVICES = 8;

const SAMPLES: PublicService[] = [
  { id: 'd1', name: 'Corte', price: 45, duration: 30 },
  { id: 'd2', name: 'Barba', price: 35, duration: 30 },
  { id: 'd3', name: 'Corte + barba', price: 70, duration: 60 },
];

export function previewOf(profile: Profile, today: Day): Omit<Preview, 'style'> {
  const services = profile.services
    .slice(0, SHOWN_SERVICES)
    .map(({ id, name, price, durationMin }) => ({ id, name, price, duration: durationMin || 60 }));
  const agenda: PublicAgenda = {
    professional: profile.name || 'Studio Exemplo',
    profession: profile.profession,
    photo: profile.photo ?? null,
    today,
    days_ahead: 21,
    open_days: [1, 2, 3, 4, 5, 6],
    blocked: [],
    services: services.length > 0 ? services : SAMPLES,
    members: [],
    rating: null,
    has_coupons: false,
    policy: null,
    deposit: null,
    referral: null,
    auto_confirm: false,
  };
  const { enabled, slug } = bookingOf(profile);
  return { agenda, slug: enabled ? slug : null, brand: profile.brandColor ?? null };
}
