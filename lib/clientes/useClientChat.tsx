import { useCallback } from 'react';

import type { Client } from '@/lib/data/records';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

/** Opens WhatsApp with a client. Gives false, and says why, when there is no number. */
export function useClientChat(): (client: Client, text: string) => boolean {
  const chat = useWhatsApp();
  const { show } = useToast();
  return useCallback(
    ({ phone }, text) => {
      if (phone.trim()) chat(phone, text);
      else show('Cliente sem telefone. Edite o cadastro para chamar no WhatsApp.');
      return phone.trim() !== '';
    },
    [chat, show],
  );
}
