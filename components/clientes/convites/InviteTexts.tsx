/*
 * Edits the message template of each kind of invite in a sheet with a live preview. The sheets
 * stay mounted, and kind decides which one is visible, so one at most is open. Typed text stays in
 * its sheet until it is saved to the profile; closing drops it.
 */
import { useState } from 'react';

import { Button, Card, Field, Row, Sheet, T } from '@/components/ui';
import { inviteMessage } from '@/lib/clientes/convites/inviteMessage';
import type { InviteKind } from '@/lib/clientes/convites/invites';
import { inviteTemplate } from '@/lib/perfil/kits/inviteTemplate';
import { presetFor } from '@/lib/perfil/kits/presets';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';
import { DEFAULT_TEMPLATES } from '@/lib/perfil/templates';
import { useToast } from '@/lib/toast/useToast';

const TITLES: Record<InviteKind, string> = {
  boasvindas: 'Mensagem de boas-vindas',
  marco: 'Mensagem de marco',
};
/**
 * The order of TITLES is the order of the buttons. The cast is needed because Object.keys gives
 * plain strings.
 */
const KINDS = Object.keys(TITLES) as InviteKind[];

/** What the messages of thanks say. */
export function InviteTexts() {
  const [kind, setKind] = useState<InviteKind | null>(null);
  const close = () => setKind(null);
  return (
    <>
      <Row style={{ marginBottom: 18 }}>
        {KINDS.map((one) => (
          <Button
            key={one}
            small
            variant="secondary"
            icon="create-outline"
            label={TITLES[one]}
            onPress={() => setKind(one)}
          />
        ))}
      </Row>
      {KINDS.map((one) => (
        <InviteText key={one} kind={one} visible={one === kind} onClose={close} />
      ))}
    </>
  );
}

type TextProps = { kind: InviteKind; visible: boolean; onClose: () => void };

function InviteText({ kind, visible, onClose }: TextProps) {
  const { profile, update } = useProfile();
  const { show } = useToast();
  // null means that nothing was typed, and the field shows the profile's template. An emptied
  // field is a typed text too: ?? keeps it, where || would put the template back as soon as the
  // last letter was deleted.
  const [typed, setText] = useState<string | null>(null);
  const text = typed ?? inviteTemplate(profile, kind);
  const kit = presetFor(profile.profession);
  const service = profile.services[0]?.name || 'Corte';
  // Stands in for a real invite in the preview: a tenth visit for "marco", a first one for
  // "boasvindas". The service is the profile's first, or "Corte" if it has none with a name.
  const sample = {
    client: { name: 'Ana Souza', service },
    n: kind === 'marco' ? 10 : 1,
    lastService: service,
  };

  // The sheet isn't unmounted on closing, so what was typed has to be cleared by hand, or it would
  // be there again at the next opening.
  const close = () => {
    setText(null);
    onClose();
  };
  const save = () => {
    // The stock text stands for "none of my own": the one for the profession comes back.
    const own = text.trim() || DEFAULT_TEMPLATES[kind];
    // Spreads the templates as they stand when the update runs. Writing only this kind would lose
    // the text of the other one.
    update(({ templates }) => ({ templates: { ...templates, [kind]: own } }));
    close();
    show('Mensagem salva.');
  };
  // "Restaurar" only puts the kit's text in the field; nothing is stored until "Salvar". The
  // preview goes through inviteMessage, as real invites do, so it shows the unsaved text with its
  // placeholders treated the same way.
  return (
    <Sheet
      visible={visible}
      title={TITLES[kind]}
      onClose={close}
      footer={
        <Row gap={10}>
          <Button
            label={kit.kind === 'outro' ? 'Restaurar' : `Restaurar (${kit.label})`}
            variant="secondary"
            onPress={() => setText(kit[kind])}
            style={{ flexGrow: 1 }}
          />
          <Button label="Salvar" onPress={save} style={{ flexGrow: 1 }} />
        </Row>
      }
    >
      <Field label="Texto" multiline value={text} onChangeText={setText} />
      <T size={13} tone="muted" style={{ marginBottom: 14 }}>
        {
          'Use {nome} {servico} {visitas} {link_agenda} {profissional}. Sem agenda online ligada, a linha do link sai sozinha.'
        }
      </T>
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        Prévia
      </T>
      <Card>
        <T size={15}>
          {inviteMessage(text, sample, { link: bookingLink(profile.booking), profissional: profile.name })}
        </T>
      </Card>
    </Sheet>
  );
}
