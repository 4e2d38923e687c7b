/*
 * Joins an audience to the message written for it. The draft belongs to the parent: a change of
 * filter, name or message goes up through onDraft and comes back as a prop, while the list of
 * saved segments is kept from here. The filter yields the rows, and both the WhatsApp sends, one
 * client at a time, and the e-mail campaign work on those rows and that message.
 */
import { useMemo } from 'react';

import { Button, Field, T } from '@/components/ui';
import type { SavedSegment, SegmentDraft } from '@/lib/clientes/campanhas/savedSegments';
import { readSegments } from '@/lib/clientes/campanhas/savedSegments';
import { applySegment, describeSegment } from '@/lib/clientes/campanhas/segments';
import type { CampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import { club } from '@/lib/cobrancas/clube/stores';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useKept } from '@/lib/data/useKept';
import { firstName } from '@/lib/format/names';
import { useToday } from '@/lib/format/useNow';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { EmailCampaign } from './EmailCampaign';
import { SaveSegment } from './SaveSegment';
import { SegmentChoice } from './SegmentChoice';
import { SegmentFilters } from './SegmentFilters';
import { SegmentRows } from './SegmentRows';

/**
 * Saved segments lie under this key as JSON; with another key those already kept would no longer
 * be read.
 */
const KEY = 'campaign_segments';

type Props = { chat: CampaignChat; draft: SegmentDraft; onDraft: (draft: SegmentDraft) => void };

/** An audience and what is written to it. */
export function SegmentsTab({ chat, draft, onDraft }: Props) {
  const { profile } = useProfile();
  const { sp } = useTheme();
  const rows = useSegment(draft.filter);
  // The first function reads the kept text back, the second makes the record to write. Both must
  // use the same key.
  const [saved, save] = useKept<SavedSegment[]>(
    (get) => readSegments(get(KEY)),
    (segments) => ({ [KEY]: JSON.stringify(segments) }),
  );
  const { filter, message } = draft;
  const unsent = rows.filter(({ client }) => !chat.isSent(client.id));
  // The first unsent client whose phone isn't blank. If Ana has been written to, Bia has no phone
  // and Caio has one, the button offers Caio, though Bia still counts as unsent in the line above
  // the rows. With nobody left it is undefined and the button goes away.
  const next = unsent.find(({ client }) => client.phone.trim())?.client;

  // Merges into the draft of this render. Fields that change together belong in one call, since a
  // second call before the next render would start from the same old draft.
  const change = (fields: Partial<SegmentDraft>) => onDraft({ ...draft, ...fields });
  const send = (client: Client) => chat.send(client.id, client, fillTemplate(message, client, null, profile));
  // SegmentRows is keyed by the filter's JSON: another filter mounts it anew, so its paging starts
  // over, while typing in the message leaves it as it is.
  return (
    <>
      <SegmentChoice draft={draft} saved={saved} onChoose={onDraft} />
      <SegmentFilters filter={filter} onChange={(changed) => change({ filter: changed })} />
      <Field
        multiline
        label="Mensagem"
        hint="Use {nome}, {servico} e {profissional}."
        value={message}
        onChangeText={(text) => change({ message: text })}
      />
      <SaveSegment draft={draft} saved={saved} onSave={save} onName={(name) => change({ name })} />
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        {`${describeSegment(filter)} · ${rows.length} cliente(s)`}
        {rows.length > 0 && ` · ${unsent.length} sem mensagem nos últimos 30 dias`}
      </T>
      <SegmentRows key={JSON.stringify(filter)} rows={rows} isSent={chat.isSent} onSend={send} />
      {next && (
        <Button
          variant="success"
          icon="logo-whatsapp"
          label={`Enviar para o próximo (${firstName(next.name)})`}
          onPress={() => send(next)}
          style={{ marginBottom: sp(14) }}
        />
      )}
      {rows.length > 0 && (
        <EmailCampaign
          clients={rows.map(({ client }) => client)}
          booking={profile.booking}
          prof={profile.name || 'Seu profissional'}
          msg={message}
          setMsg={(text) => change({ message: text })}
        />
      )}
    </>
  );
}

/**
 * Memoized because each keystroke in the message renders the tab again. Such a change spreads the
 * draft and leaves the filter object the same, so the audience isn't worked out anew.
 */
function useSegment(filter: SegmentDraft['filter']) {
  const { clients, appointments } = useData();
  const { items: members } = club.use();
  const day = useToday();
  return useMemo(() => {
    // Only memberships with status "ativo" count. The Set made of these ids holds a client once,
    // even with two active memberships.
    const active = members.filter(({ status }) => status === 'ativo').map(({ clientId }) => clientId);
    return applySegment(filter, clients, appointments, day, new Set(active));
  }, [filter, clients, appointments, members, day]);
}
