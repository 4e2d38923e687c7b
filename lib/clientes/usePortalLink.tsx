/*
 * Asks the backend for a token, puts the address built from it into a greeting, and hands that
 * text to WhatsApp when the client has a phone or to sharing when there is none. Without a token
 * nothing is sent and a toast explains why.
 */
import type { Client } from '@/lib/data/records';
import { backend } from '@/lib/data/sync/backend';
import { firstName } from '@/lib/format/names';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useShareText } from '@/lib/toast/useShareText';
import { useToast } from '@/lib/toast/useToast';

/** Sends a client the address of the page that shows their visits and packages. */
export function usePortalLink({ id, name, phone }: Client): () => Promise<void> {
  const chat = useWhatsApp();
  const share = useShareText();
  const { show } = useToast();
  return async () => {
    const { data: token } = await backend.rpc('client_portal_link', { p_client: id });
    if (!token) {
      return show('Cliente ainda não sincronizado com a nuvem. Tente de novo em instantes.');
    }
    const text = `Olá, ${firstName(name)}! Aqui você acompanha seus horários, pacotes e histórico de atendimentos: ${APP_URL}/h/${token}`;
    // A phone of nothing but spaces counts as none, so the text is shared instead.
    if (phone.trim()) chat(phone, text);
    else share(text, 'Mensagem copiada. É só colar na conversa.');
  };
}
