/*
 * Sends one message by e-mail to the clients of a segment, either through the backend or through
 * the phone's mail app. Clients without an address or who opted out are filtered first, and both
 * ways work from what remains. The subject is kept here, whereas the message belongs to the
 * caller. If some readers are still left after an automatic sending, the mail app groups narrow to
 * those.
 */
import { useState } from 'react';

import { Button, Chip, Field, Panel, Row, T } from '@/components/ui';
import { useAddress } from '@/lib/agenda/useAddress';
import { emailChunks, mailtoBcc, sharedBody, sharedSubject } from '@/lib/clientes/campanhas/mailApp';
import { CAMPAIGN_TEMPLATES } from '@/lib/clientes/campanhas/presets';
import { useEmailCampaign } from '@/lib/clientes/campanhas/useEmailCampaign';
import type { Client } from '@/lib/data/records';
import { fill } from '@/lib/perfil/fill';
import { bookingLink } from '@/lib/perfil/publicLinks';
import type { Profile } from '@/lib/perfil/records';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { openOutside } from '@/native/links';

type Props = {
  /** All of the segment. */
  clients: Client[];
  /**
   * Gives the link that is filled into the message; whether it has a slug is also passed on to the
   * automatic sending.
   */
  booking?: Profile['booking'];
  prof: string;
  /** Shared with the messages by WhatsApp. */
  msg: string;
  /**
   * Picking a template calls this too, so it replaces the text the WhatsApp messages use.
   */
  setMsg: (text: string) => void;
};

/** The same message by e-mail: all at once through the backend, or in groups by the phone's own mail app. */
export function EmailCampaign({ clients, booking, prof, msg, setMsg }: Props) {
  const { sp } = useTheme();
  // The name is used only for the first render; from then on the subject is whatever was typed or
  // came from a template.
  const [subject, setSubject] = useState(`Novidades de ${prof}`);
  // An address of nothing but spaces counts as none.
  const withEmail = clients.filter(({ email }) => email?.trim());
  // Every sending below starts from this list, which is what keeps clients who unsubscribed out of
  // both ways.
  const readers = withEmail.filter(({ emailOptOut }) => !emailOptOut);
  // A quota of null hides the automatic sending, while 0 shows the button disabled. With a quota
  // of 50 and 80 readers the button offers to send 50.
  const { quota, sending, status, left, send } = useEmailCampaign(readers, !!booking?.slug);
  const openMail = useMailApp();

  // Of {link_agenda} a mail knows nothing.
  const letter = fill(msg, { link_agenda: bookingLink(booking) });
  // Twelve clients with an address and ten readers give 2 here, which the hint reports as
  // unsubscribed.
  const gone = withEmail.length - readers.length;
  // An empty set means there is no remainder to single out, so everyone is included. With 80
  // readers and 30 ids left, only those 30 go into the groups.
  const here = left.size > 0 ? readers.filter(({ id }) => left.has(id)) : readers;
  // The fallback only satisfies the type, since every reader was kept for having an address.
  const batches = emailChunks(here.map(({ email }) => email ?? ''));
  return (
    <Panel title="Campanha por e-mail">
      <Row style={{ marginBottom: sp(14) }}>
        {CAMPAIGN_TEMPLATES.map((template) => (
          <Chip
            key={template.name}
            label={template.name}
            accessibilityLabel={`Usar o texto ${template.name}`}
            onPress={() => {
              // Subject and message are replaced together, as a template's subject fits its own
              // text.
              setSubject(template.subject);
              setMsg(template.message);
            }}
          />
        ))}
      </Row>
      <Field label="Assunto" maxLength={150} value={subject} onChangeText={setSubject} />
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        {`${readers.length} com e-mail`}
        {gone > 0 && ` · ${gone} descadastrado(s), fora do envio`}. Todo e-mail leva o link de descadastro.
      </T>
      {quota !== null && (
        <>
          <T size={14} style={{ marginBottom: sp(12) }}>
            {`Envio automático hoje: até ${quota} e-mail(s). O remetente aparece com o seu nome e as respostas chegam no seu e-mail.`}
          </T>
          <Button
            icon="send-outline"
            label={sending ? 'Enviando…' : `Enviar ${Math.min(quota, readers.length)} agora`}
            disabled={sending || readers.length === 0 || quota === 0 || subject.trim() === ''}
            onPress={() => void send({ subject, message: letter })}
            style={{ marginBottom: sp(12) }}
          />
        </>
      )}
      {status !== '' && (
        <T size={14} weight="600" accessibilityLiveRegion="polite" style={{ marginBottom: sp(12) }}>
          {status}
        </T>
      )}
      {batches.map((batch, place) => (
        <Button
          key={place}
          variant="secondary"
          icon="mail-outline"
          label={`Abrir no app de e-mail${batches.length > 1 ? ` (lote ${place + 1}/${batches.length})` : ''} · ${batch.length}`}
          onPress={() =>
            void openMail((page) => mailtoBcc(batch, sharedSubject(subject), sharedBody(letter, prof, page)))
          }
          style={{ marginBottom: sp(8) }}
        />
      ))}
    </Panel>
  );
}

/** Opens a mail that is written once the public address is known; without a network it goes without its last line. */
function useMailApp() {
  const { address } = useAddress();
  const { show } = useToast();
  return async (mailFor: (slug?: string | null) => string) => {
    // The address is awaited before the mail is written, because its text depends on it. A mail
    // app that cannot be opened ends in a toast, which matters because the button does not wait
    // for the result.
    await openOutside(mailFor(await address(''))).catch(() =>
      show('Não foi possível abrir o app de e-mail.'),
    );
  };
}
