import { useRouter } from 'expo-router';

import { Button, Panel, Row, T } from '@/components/ui';
import type { ImportBatch, PdfStatementInfo } from '@/lib/extrato/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useUndo } from '../useUndo';

import { PdfBalance } from './PdfBalance';

type Props = { batch: ImportBatch; pdf?: PdfStatementInfo; onUndone: () => void };

/** What came in, and the way back. */
export function DonePanel({ batch, pdf, onUndone }: Props) {
  const { replace } = useRouter();
  const { sp } = useTheme();
  const [undoing, undo] = useUndo();
  const { count, matched } = batch;
  const linked = matched > 0 ? `, ${matched} ligados a recebimentos, contas ou transferências` : '';
  const link = { small: true, variant: 'secondary' } as const;
  return (
    <Panel title="Importação concluída">
      <T style={{ marginBottom: sp(12) }}>{`${count} lançamentos gravados${linked}.`}</T>
      {pdf && <PdfBalance accountId={batch.accountId} pdf={pdf} />}
      <Row>
        <Button {...link} label="Ver painel" onPress={() => replace('/extrato')} />
        <Button {...link} label="Pendências" onPress={() => replace('/extrato/pendentes')} />
        <Button
          {...link}
          icon="arrow-undo-outline"
          label="Desfazer"
          loading={undoing}
          onPress={() => undo(batch, onUndone)}
        />
      </Row>
    </Panel>
  );
}
