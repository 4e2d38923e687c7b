/*
 * Turns public booking on and off through the `enabled` setting. Opening goes through its
 * conditions in order, services first and then the address, and writes only when both are met.
 */
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { WorkingHours } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { validateHours } from './horarios/workingHours';
import { useAddress } from './useAddress';
import { useBookingUpdate } from './useBookingSettings';

/** Opens and closes the page where clients book. It opens with the hours on the screen, if they can be used. */
export function usePublicLink(hours: WorkingHours) {
  const { services } = useProfile().profile;
  const { show } = useToast();
  const change = useBookingUpdate();
  const { isAsking, address } = useAddress();

  const open = async () => {
    if (services.length === 0) {
      return show('Cadastre pelo menos um serviço antes (Ajustes > Serviços).');
    }
    // While the first address is still being made, `address` gives back the missing slug, so a
    // second tap ends here.
    if (!(await address())) return;
    const isValid = Object.keys(validateHours(hours)).length === 0;
    // With errors in the hours the spread adds nothing, and the stored hours stay.
    change({ enabled: true, ...(isValid && { hours }) });
    show('Agenda online ativada. Compartilhe o link com seus clientes.', { tone: 'success' });
  };
  const close = () => {
    // The slug is left alone, so opening again uses the same address.
    change({ enabled: false });
    show('Agenda online desativada. O link deixa de funcionar.');
  };
  return { opening: isAsking, open, close };
}
