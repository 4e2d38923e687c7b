import { useState } from 'react';

import { backend } from '@/lib/data/sync/backend';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { calendarLink } from './calendarLink';

/** The address where other calendars read the agenda; null until it was asked for. */
export function useCalendarLink() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const [busy, setBusy] = useState(false);

  /** With `rotate` the address is a new one, and nothing is found at the old one any more. */
  const make = async (rotate: boolean) => {
    if (busy) return;
    setBusy(true);
    const { data: calendarToken } = await backend.rpc('ensure_calendar_token', { p_rotate: rotate });
    setBusy(false);
    if (!calendarToken) return show('Não foi possível gerar agora.');
    update({ calendarToken });
    show(rotate ? 'Novo link gerado. O antigo parou de funcionar.' : 'Link do calendário pronto.');
  };

  return { link: profile.calendarToken ? calendarLink(profile.calendarToken) : null, busy, make };
}
