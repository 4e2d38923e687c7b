import { useCallback } from 'react';

import { useToast } from '@/lib/toast/useToast';

import { openWhatsApp } from './whatsapp';

/** Opens WhatsApp with a text ready to be sent, and tells the person when the phone can't. */
export function useWhatsApp(): (phone: string, text: string) => void {
  const { show } = useToast();
  return useCallback(
    (phone, text) => void openWhatsApp(phone, text).catch(() => show('Não foi possível abrir o WhatsApp.')),
    [show],
  );
}
