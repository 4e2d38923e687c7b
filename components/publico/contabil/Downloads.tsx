import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import type { SharedMonth } from '@/lib/negocio/contador/share';

import { Button } from '../frame/Button';

type Props = { month: SharedMonth; professional: string };

/** The month as files, as long as its single entries are there. */
export function Downloads({ month, professional }: Props) {
  if (month.rows.length === 0) {
    return (
      <T tone="muted">
        {month.isCut
          ? 'Este mês tem lançamentos demais para caber no link. Peça o arquivo ao profissional.'
          : 'Os lançamentos detalhados ficam disponíveis para os 3 meses mais recentes. Para meses antigos, peça o arquivo ao profissional.'}
      </T>
    );
  }
  const wide = { flexGrow: 1 };
  return (
    <Row gap={10}>
      <Button
        icon="download"
        label="PDF do mês"
        onPress={() => run(({ monthAsPdf }) => monthAsPdf(month, professional))}
        style={wide}
      />
      <Button
        variant="secondary"
        icon="download"
        label={`Planilha (${month.rows.length})`}
        onPress={() => run(({ monthAsSheet }) => monthAsSheet(month))}
        style={wide}
      />
    </Row>
  );
}

/** What writes files is loaded with the first one. Whoever gives up printing has nothing to be told. */
const run = (write: (files: typeof import('./monthFiles')) => Promise<unknown>) =>
  void import('./monthFiles').then(write).catch(() => undefined);
