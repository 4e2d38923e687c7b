import { useState } from 'react';

import { backend } from '@/lib/data/sync/backend';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { WorkingHours } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { validateHours } from './horarios/workingHours';
import { useBookingUpdate } from './useBookingSettings';

/** Opens and closes the page where clients book. It opens with the hours on the screen, if they can be used. */
export function usePublicLink(hours: WorkingHours) {
  const { services } = useProfile().profile;
  const { show } = useToast();
  const change = useBookingUpdate();
  const [opening, setOpening] = useState(false);

  const open = async () => {
    if (services.length === 0) {
      return show('Cadastre pelo menos um serviço antes (Ajustes > Serviços).');
    }
    setOpening(true);
    const { data: slug } = await backend.rpc('ensure_booking_slug');
    setOpening(false);
    if (!slug) return show('Não foi possível ativar agora. Verifique a internet.');
    const isValid = Object.keys(validateHours(hours)).length === 0;
    change({ enabled: true, slug, ...(isValid && { hours }) });
    show('Agenda online ativada. Compartilhe o link com seus clientes.', { tone: 'success' });
  };
  const close = () => {
    change({ enabled: false });
    show('Agenda online desativada. O link deixa de funcionar.');
  };
  return { opening, open, close };
}
