/*
 * Lets a person explain one entry in one of three ways: link it to a record, save a category, or
 * mark it as a transfer. The sheet shows the proposed answer with the person's changes laid over
 * it. `useResolve` does the work and gives back a message; the sheet then forgets the changes,
 * closes and shows that message.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Chip, ChoiceField, Row, Sheet, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { saysWhat } from '@/lib/extrato/conciliacao/words/reconStatus';
import { isMovable } from '@/lib/extrato/pendentes/candidates';
import { answerOf, type Answer } from '@/lib/extrato/pendentes/resolve';
import { useResolve } from '@/lib/extrato/pendentes/useResolve';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { CAT_DESPESA, CAT_RECEITA } from '@/lib/pessoal/categories';
import { SCOPES, type FinTransaction } from '@/lib/pessoal/records';
import { useToast } from '@/lib/toast/useToast';

import { CandidatesPanel } from './CandidatesPanel';

type Props = {
  /** Undefined closes the sheet. */
  entry: FinTransaction | undefined;
  onClose: () => void;
};

/** What an entry was for: what it settled, a category, or a move between accounts. */
export function ResolveSheet({ entry, onClose }: Props) {
  const { link, categorize, markTransfer } = useResolve();
  const { show } = useToast();
  const [, run] = useBusy();
  // Holds only what the person changed, not the whole answer. If just the scope is changed, the
  // category still comes from `answerOf(entry)`.
  const [chosen, setChosen] = useState<Partial<Answer>>({});
  // Undefined without an entry, which also leaves out the footer and the body while the sheet is
  // closed.
  const answer = entry && { ...answerOf(entry), ...chosen };

  // The changes have to be cleared here because the state outlives a single entry: otherwise a
  // category picked for one would lie over the proposal for the next.
  const close = () => {
    setChosen({});
    onClose();
  };
  // The message is an argument, so the work is done before the sheet closes. With `link`, which is
  // awaited, a failure never gets here and the sheet stays open.
  const end = (message: string) => {
    close();
    show(message);
  };
  // The save button stays locked until `saysWhat` accepts the category, and the transfer button
  // appears only for entries that `isMovable` lets through. The key on `CandidatesPanel` makes it
  // start afresh for each entry, which it needs because it works out its list only once.
  return (
    <Sheet
      visible={entry !== undefined}
      title="Resolver lançamento"
      onClose={close}
      footer={
        answer && (
          <View style={{ gap: 10 }}>
            <Button
              icon="checkmark"
              label="Salvar categoria"
              disabled={!saysWhat(answer.category)}
              onPress={() => end(categorize(entry, answer))}
            />
            {isMovable(entry) && (
              <Button
                small
                variant="secondary"
                label="Marcar como transferência entre minhas contas"
                onPress={() => end(markTransfer(entry))}
              />
            )}
          </View>
        )
      }
    >
      {answer && (
        <>
          <About entry={entry} />
          <CandidatesPanel
            key={entry.id}
            entry={entry}
            onLink={(to) => void run(async () => end(await link(entry, to)))}
          />
          <AnswerFields
            answer={answer}
            categories={entry.type === 'receita' ? CAT_RECEITA : CAT_DESPESA}
            onChange={(part) => setChosen((before) => ({ ...before, ...part }))}
          />
        </>
      )}
    </Sheet>
  );
}

function About({ entry }: { entry: FinTransaction }) {
  const money = useMoney();
  return (
    <View style={{ marginBottom: 14 }}>
      <T weight="700" numberOfLines={2}>
        {entry.description}
      </T>
      <T size={14} tone="muted">{`${fmtShort(entry.date)} · ${money(entry.amount)}`}</T>
    </View>
  );
}

type AnswerProps = {
  answer: Answer;
  categories: readonly string[];
  /**
   * Gets only the field that changed; the sheet merges it into the earlier changes, so the others
   * are kept.
   */
  onChange: (part: Partial<Answer>) => void;
};

/**
 * The categories are filtered with the same `saysWhat` that unlocks the save button, so each one
 * offered here can also be saved.
 */
const AnswerFields = ({ answer: { scope, category, learns }, categories, onChange }: AnswerProps) => (
  <>
    <ChoiceField
      label="Escopo"
      options={SCOPES}
      value={scope}
      onChange={(whose) => onChange({ scope: whose })}
    />
    <ChoiceField
      label="Categoria"
      options={categories.filter(saysWhat).map((name) => [name, name])}
      value={category}
      onChange={(name) => onChange({ category: name })}
    />
    <Row>
      <Chip
        label="Aprender para os próximos"
        selected={learns}
        onPress={() => onChange({ learns: !learns })}
      />
    </Row>
  </>
);
