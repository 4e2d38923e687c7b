import { useRouter } from 'expo-router';

import { Button, Row } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** `open` is how many visits wait for their money. */
export function MonthActions({ open }: { open: number }) {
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
        label={`Cobrar (${open})`}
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
