/*
 * Lists the answered forms of a client and unfolds one of them below its row. The list holds the
 * id of the open answer; tapping that row closes it, and tapping another replaces it. The unfolded
 * part shows the questions, the answers and the signature, if there is one, and can share them as
 * text.
 */
import { Fragment, useState } from 'react';
import { View } from 'react-native';

import { SignatureView } from '@/components/publico/frame/SignatureView';
import { Button, ListItem, Panel, T } from '@/components/ui';
import { answersText } from '@/lib/clientes/fichas/customForms';
import type { Client, FormAnswer } from '@/lib/data/records';
import { isoToBr } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useShareText } from '@/lib/toast/useShareText';

/** What this client has answered, the newest first; one at a time is open. */
export function ReceivedAnswers({ client: { formAnswers = [] } }: { client: Client }) {
  // An id and not a place, so the same answer stays open when a newer one arrives and shifts the
  // rows.
  const [open, setOpen] = useState<string | null>(null);
  // The list is copied before it is reversed, since `reverse` works in place and would turn round
  // the client's own array. `place` counts in the reversed list: of three answers, place 2 is the
  // oldest and the last row.
  return (
    <Panel title={`Respostas (${formAnswers.length})`}>
      {formAnswers.length === 0 && <T tone="muted">Nenhuma resposta ainda.</T>}
      {[...formAnswers].reverse().map((answer, place) => {
        const { id, title, at, remote } = answer;
        const isOpen = id === open;
        return (
          <Fragment key={id}>
            <ListItem
              area="velmoras"
              icon="document-text-outline"
              title={title}
              subtitle={`Respondido em ${isoToBr(at)}${remote ? ' · pelo cliente' : ''}`}
              right={isOpen ? 'Fechar' : 'Ver'}
              rightTone="accent"
              chevron={false}
              wrap
              last={isOpen || place === formAnswers.length - 1}
              onPress={() => setOpen(isOpen ? null : id)}
            />
            {isOpen && <Opened answer={answer} />}
          </Fragment>
        );
      })}
    </Panel>
  );
}

function Opened({ answer }: { answer: FormAnswer }) {
  const { sp } = useTheme();
  const share = useShareText();
  // The questions come from the answer itself and not from the forms in the profile. An answer
  // that is missing or empty shows as a dash.
  const { questions, answers, signature } = answer;
  return (
    <View style={{ gap: sp(10), paddingBottom: sp(12) }}>
      {questions.map(({ id, label }) => (
        <T key={id} selectable>
          <T weight="700">{`${label}: `}</T>
          {answers[id] || '—'}
        </T>
      ))}
      {signature && <SignatureView d={signature} />}
      <Button
        small
        variant="ghost"
        label="Compartilhar respostas"
        onPress={() => share(answersText(answer), 'Respostas copiadas.')}
      />
    </View>
  );
}
