import { useMemo, useState } from 'react';

import { timeOf } from '@/lib/format/dates';
import { useMinute, useToday } from '@/lib/format/useNow';
import { presetFor } from '@/lib/perfil/kits/presets';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';

import { useShop } from '../useShop';

import { openSlotsByDay, openSlotsMessage, slotRules } from './openSlots';

export interface OpenSlotsChoice {
  days: number;
  /** In percent. */
  discount: number;
  /** Name of a service; empty for any. */
  service: string;
}

/** The free times that the professional wants to offer, and the text that does it. */
export function useOpenSlots() {
  const { profile } = useProfile();
  const shop = useShop();
  const { booking, profession, name } = profile;
  const [choice, setChoice] = useState<OpenSlotsChoice>({ days: 2, discount: 0, service: '' });
  const { days: count, service } = choice;
  const today = useToday();
  // The list may be opened in the morning, and its message sent in the afternoon.
  const now = timeOf(new Date(useMinute()));
  const link = bookingLink(booking);

  const days = useMemo(
    () => openSlotsByDay({ ...shop, ...slotRules(profile, service), today, days: count, now }),
    [shop, profile, today, now, count, service],
  );
  const { emoji } = presetFor(profession);
  return {
    choice,
    choose: (change: Partial<OpenSlotsChoice>) => setChoice((now) => ({ ...now, ...change })),
    today,
    days,
    link,
    message: openSlotsMessage(days, { ...choice, today, link, emoji, name }),
  };
}

export type OpenSlots = ReturnType<typeof useOpenSlots>;
