/*
 * Sums up a finished import: how many entries were written, how many were linked, and whether the
 * account's balance agrees. The buttons lead on to other screens or undo the batch.
 */
import { useRouter } from 'expo-router';

import { Button, Panel, Row, T } from '@/components/ui';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useUndo } from '../useUndo';

import { OpeningBalance, type Imported } from './OpeningBalance';

/**
 * `onUndone` is split off and handed to `undo`; the rest goes on to `OpeningBalance` unchanged.
 */
type Props = Imported & { onUndone: () => void };

/** What came in, and the way back. */
export function DonePanel({ onUndone, ...imported }: Props) {
  // `replace` and not `push`, so that going back doesn't return to the finished import.
  const { replace } = useRouter();
  const { sp } = useTheme();
  const undo = useUndo();
  const { batch } = imported;
  const { count, matched } = batch;
  // With no match the sentence ends after the count, rather than telling of zero links.
  const linked =
    matched > 0 ? `, ${counted(matched, 'ligado')} a recebimentos, contas ou transferências` : '';
  const link = { small: true, variant: 'secondary' } as const;
  return (
    <Panel title="Importação concluída">
      <T
        style={{ marginBottom: sp(12) }}
      >{`${counted(count, 'lançamento gravado', 'lançamentos gravados')}${linked}.`}</T>
      <OpeningBalance {...imported} />
      <Row>
        <Button {...link} label="Ver painel" onPress={() => replace('/extrato')} />
        <Button {...link} label="Pendências" onPress={() => replace('/extrato/pendentes')} />
        <Button {...link} icon="arrow-undo-outline" label="Desfazer" onPress={() => undo(batch, onUndone)} />
      </Row>
    </Panel>
  );
}
