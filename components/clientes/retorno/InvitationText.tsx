/*
 * Opens the editor for the invitation text and, while the profile yields no booking link, offers
 * to turn the online agenda on. The text is kept in the profile's templates; the sheet only edits
 * a draft of it. Saving and restoring both end in keep, which writes the template and closes the
 * sheet.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';

import { Button, Row } from '@/components/ui';
import { invitation, SOMEONE } from '@/lib/clientes/invitation';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { returnTemplate } from '@/lib/perfil/inviteTexts';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';
import { DEFAULT_TEMPLATES } from '@/lib/perfil/templates';
import { useToast } from '@/lib/toast/useToast';

import { TemplateSheet } from './TemplateSheet';

/** What the invitation says, and whether it can bring a link. */
export function InvitationText({ sample }: { sample?: ExpectedClient }) {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const router = useRouter();
  const [open, setOpen] = useState(false);

  // The other templates are spread first, so only this one is replaced. The sheet closes without
  // waiting for the update.
  const keep = (velmora: string) => {
    update(({ templates }) => ({ templates: { ...templates, velmora } }));
    setOpen(false);
  };
  // The preview goes through the same invitation function with the text being typed, and SOMEONE
  // stands in when there is no sample client.
  return (
    <>
      <Row style={{ marginBottom: 18 }}>
        <Button
          small
          variant="secondary"
          icon="create-outline"
          label="Editar mensagem"
          onPress={() => setOpen(true)}
        />
        {!bookingLink(profile.booking) && (
          <Button
            small
            variant="secondary"
            icon="link-outline"
            label="Ligar agenda online (link no convite)"
            onPress={() => router.push('/ajustes/agenda-online')}
            style={{ maxWidth: '100%' }}
          />
        )}
      </Row>
      <TemplateSheet
        visible={open}
        saved={returnTemplate(profile)}
        sample={sample}
        preview={(text) => invitation(profile, sample ?? SOMEONE, text)}
        onClose={() => setOpen(false)}
        onSave={(text) => {
          // Only saving shows a message; restoring goes through keep alone.
          keep(text);
          show('Mensagem salva.');
        }}
        // The stock text stands for "none of my own": the one for the profession comes back.
        onRestore={() => keep(DEFAULT_TEMPLATES.velmora)}
      />
    </>
  );
}
