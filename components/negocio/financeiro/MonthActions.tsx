/*
 * Three shortcuts of the month's screen: a new expense, the charges, and the import of a
 * statement. They navigate and change no data.
 */
import { useRouter } from 'expo-router';

import { Button, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** `open` is how many payments are waited for, once that is known. */
export function MonthActions({ open }: { open: number | undefined }) {
  // An unknown count and a count of zero differ: undefined gives plain "Cobrar", while 0 gives
  // "Cobrar (0)" and 3 gives "Cobrar (3)".
  const { push } = useRouter();
  const { sp } = useTheme();
  return (
    <Row gap={10} style={{ marginBottom: sp(16) }}>
      <Button
        small
        variant="secondary"
        icon="receipt-outline"
        label="Nova despesa"
        onPress={() => push('/despesa/nova')}
        style={{ flexGrow: 1 }}
      />
      <Button
        small
        variant="secondary"
        icon="cobrar"
        label={open === undefined ? 'Cobrar' : `Cobrar (${open})`}
        onPress={() => push('/cobrancas')}
        style={{ flexGrow: 1 }}
      />
      <Button
        small
        variant="secondary"
        icon="document-attach-outline"
        label="Importar extrato e conciliar"
        onPress={() => push('/extrato')}
        style={{ flexBasis: '100%' }}
      />
    </Row>
  );
}
