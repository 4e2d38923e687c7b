/*
 * Lets a client's intake be answered and signed, and saves both in one step. The form state keeps
 * the answers changed here apart from the stored ones and lays them over these for display. The
 * signature is part of the same form state, so a new drawing counts as unsaved work just like a
 * typed answer. After a successful save a toast appears and the screen is left.
 */
import { useEffect } from 'react';

import { backOr } from '@/components/home/backOr';
import { SignaturePad } from '@/components/publico/frame/SignaturePad';
import { SignatureView } from '@/components/publico/frame/SignatureView';
import { Button, ChoiceField, Field, Panel, T } from '@/components/ui';
import { intakeForm, questionsOf, readIntake } from '@/lib/clientes/fichas/intake';
import type { Client, ClientIntake } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { same } from '@/lib/data/same';
import { useForm } from '@/lib/form/useForm';
import { isoToBr } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  client: Client;
  /** Hears whether something here is not saved. */
  onTyped: (isTyped: boolean) => void;
};

/** The intake of one client, to be answered and signed on this phone. */
export function IntakePanels({ client: { id, intake }, onTyped }: Props) {
  const questions = questionsOf(useProfile().profile);
  const { saveClient } = useOperations();
  const { show } = useToast();
  const today = useToday();
  const stored = intakeForm(intake);
  // The form holds changed answers and the signature, so the reader is also given the stored
  // intake and today's date to make up the record to be saved.
  const { form, type, submit } = useForm(stored, (typed) => readIntake(typed, intake, today));
  // Compares by content, so typing something and taking it back to what was stored counts as
  // nothing typed.
  const isTyped = !same(form, stored);
  // Runs after the first render too, so the parent hears the starting state. A callback that is
  // new on each render would run it again each time.
  useEffect(() => onTyped(isTyped), [onTyped, isTyped]);
  const { changed, signature } = form;
  // Later entries win: a stored "Não" with "Sim" in `changed` shows "Sim". An emptied field is
  // kept as '' and so covers the stored text as well.
  const answers = { ...intake?.answers, ...changed };
  // Spreads the earlier changes first, because `changed` is replaced as a whole; without that,
  // answering a second question would drop the first.
  const answer = (question: string, text: string) =>
    type((now) => ({ changed: { ...now.changed, [question]: text } }));

  const save = async () => {
    // When the submit does not succeed, neither the toast nor the way back happens, and what was
    // typed stays on the screen.
    if (!(await submit((signed) => saveClient({ id, intake: signed })))) return;
    show('Ficha salva com assinatura.');
    backOr('/clientes');
  };
  return (
    <>
      <Panel title="Perguntas">
        {questions.map(({ id: question, label, type: kind }) =>
          kind === 'simnao' ? (
            <ChoiceField
              key={question}
              label={label}
              options={YES_OR_NO}
              value={answers[question] ?? ''}
              onChange={(chosen) => answer(question, chosen)}
            />
          ) : (
            <Field
              key={question}
              label={label}
              value={answers[question] ?? ''}
              onChangeText={(text) => answer(question, text)}
              multiline
              maxLength={500}
            />
          ),
        )}
      </Panel>
      <SignaturePanel stored={intake} signature={signature} onSign={(path) => type({ signature: path })} />
      <Button label="Salvar ficha" onPress={() => void save()} />
    </>
  );
}

/**
 * The first of each pair is the answer that is kept, the second the text shown. It may stand below
 * its user, since it is read on rendering, after the module has run.
 */
const YES_OR_NO = [
  ['Sim', 'Sim'],
  ['Não', 'Não'],
] as const;

type SignatureProps = {
  stored?: ClientIntake | null;
  signature: string;
  onSign: (path: string) => void;
};

/**
 * Shows the stored signature as long as the form still holds that same path, and the drawing pad
 * otherwise. "Assinar de novo" sets the path to '', which brings up the pad; a new path differs
 * from the stored one, so the pad stays while it is drawn on.
 */
function SignaturePanel({ stored, signature, onSign }: SignatureProps) {
  const { sp } = useTheme();
  const signedAt = stored?.signedAt ? `Assinado em ${isoToBr(stored.signedAt)}.` : '';
  return (
    <Panel title="Assinatura do cliente">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        {`Declaro que as informações acima são verdadeiras. ${signedAt}`}
      </T>
      {signature && signature === stored?.signature ? (
        <>
          <SignatureView d={signature} />
          <Button small variant="ghost" label="Assinar de novo" onPress={() => onSign('')} />
        </>
      ) : (
        <SignaturePad onChange={onSign} />
      )}
    </Panel>
  );
}
