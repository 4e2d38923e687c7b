/*
 * Offers two ways to pass on a visit's confirmation: a WhatsApp message made from the profile's
 * template, or a copy of the link on the clipboard.
 */
import { Button } from '@/components/ui';
import { useCopied } from '@/components/ui/useCopied';
import { withLink } from '@/lib/agenda/atendimento/clientResponse';
import type { Appointment, Client } from '@/lib/data/records';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

/** Gets the confirmation link to the client. */
export function LinkButtons({ a, cl, link }: { a: Appointment; cl: Client; link: string }) {
  const { profile } = useProfile();
  const chat = useWhatsApp();
  const [copied, copy] = useCopied(link, 2000);
  // withLink works on the raw template first, and its result is then filled with client, visit and
  // profile. The `link` prop itself goes to the copy button alone.
  const send = () => chat(cl.phone, fillTemplate(withLink(profile.templates.confirmacao), cl, a, profile));
  return (
    <>
      <Button small variant="success" icon="whatsapp" label="Enviar link" onPress={send} />
      <Button
        small
        variant="secondary"
        icon="copy-outline"
        label={copied ? 'Copiado!' : 'Copiar link'}
        onPress={copy}
      />
    </>
  );
}
