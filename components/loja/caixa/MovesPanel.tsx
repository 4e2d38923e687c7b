/*
 * Lists the opening amount and the moves of one cash session, and records new ones. Two buttons
 * choose the kind and give way to a form while `kind` is set; cancelling or a successful save sets
 * it back to null. The rows come straight from the session passed in, so a new move appears once
 * the parent passes a session that has it.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Choices, Field, FieldRow, ListItem, Panel, SaveButtons } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { timeOf } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { readMoveForm, type MoveForm } from '@/lib/loja/cashForms';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { CashMove, CashSession } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Used twice, for the buttons of the panel and for the choice within the form. `as const` keeps
 * the values literal, as `setKind` needs them.
 */
const KINDS = [
  ['sangria', 'Sangria'],
  ['suprimento', 'Suprimento'],
] as const;

const timeAt = (at: number) => timeOf(new Date(at));

/** What went into the drawer and out of it beside the sales. */
export function MovesPanel({ session: { openedAt, opening, moves } }: { session: CashSession }) {
  const money = useMoney();
  const { sp } = useTheme();
  // Null shows the buttons. A kind opens the form with that kind chosen; if it is changed there,
  // this state does not follow, and need not, as it only keeps the form open.
  const [kind, setKind] = useState<CashMove['kind'] | null>(null);
  // The sign in front of an amount comes from the kind of the move. A move without a note shows
  // its time alone, because the filter drops the empty part before the dot is put in.
  return (
    <Panel title="Movimentos da gaveta">
      <ListItem title="Abertura" subtitle={timeAt(openedAt)} right={money(opening)} />
      {moves.map(({ id, kind: moved, at, note, amount }) => (
        <ListItem
          key={id}
          title={moved === 'sangria' ? 'Sangria (retirada)' : 'Suprimento (reforço)'}
          subtitle={[timeAt(at), note].filter(Boolean).join(' · ')}
          right={`${moved === 'sangria' ? '−' : '+'} ${money(amount)}`}
        />
      ))}
      {kind ? (
        <MoveFields kind={kind} onClose={() => setKind(null)} />
      ) : (
        <FieldRow style={{ marginTop: sp(14) }}>
          {KINDS.map(([value, label]) => (
            <Button key={value} small variant="secondary" label={label} onPress={() => setKind(value)} />
          ))}
        </FieldRow>
      )}
    </Panel>
  );
}

function MoveFields({ kind, onClose }: { kind: CashMove['kind']; onClose: () => void }) {
  const { sp } = useTheme();
  const { cashMove } = useLoja();
  const empty: MoveForm = { kind, amount: '', note: '' };
  const { choice, field, submit } = useForm(empty, readMoveForm);
  const save = async () => {
    // Saves the kind that stands in the form, which may differ from the button that opened it. The
    // form closes only when `submit` reports success, so a refused entry stays there to be
    // corrected.
    if (await submit((move) => cashMove(move.kind, move.amount, move.note))) onClose();
  };
  return (
    <>
      <View style={{ marginVertical: sp(14) }}>
        <Choices {...choice('kind')} options={KINDS} />
      </View>
      <Field {...field('amount')} label="Valor (R$)" keyboardType="decimal-pad" autoFocus />
      <Field {...field('note')} label="Motivo" maxLength={120} onSubmitEditing={() => void save()} />
      <SaveButtons label="Registrar" onSave={save} onCancel={onClose} />
    </>
  );
}
