import { useCallback } from 'react';

import { useToast } from '@/lib/toast/useToast';

import { openWhatsApp } from './whatsapp';

/**
 * Opens WhatsApp with a text ready to be sent, and tells the person when the phone can't. `onOpen` follows only when it
 * could.
 */
export function useWhatsApp(): (phone: string, text: string, onOpen?: () => void) => void {
  const { show } = useToast();
  return useCallback(
    (phone, text, onOpen) =>
      void openWhatsApp(phone, text).then(onOpen, () => show('Não foi possível abrir o WhatsApp.')),
    [show],
  );
}
