/*
 * Leads to the import screen from two buttons. Both open the same route: without a parameter it is
 * for clients, and with tipo=produtos for products, so the screen and these addresses have to
 * agree on that word.
 */
import { router } from 'expo-router';

import { Button, Panel, Row, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ImportPanel() {
  const { sp } = useTheme();
  return (
    <Panel title="Importar de planilhas e outros apps">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Clientes de Excel, Google Planilhas, Google Contatos ou contatos do celular (.vcf); produtos de
        planilha CSV. Repetidos são ignorados.
      </T>
      <Row>
        <Button
          small
          variant="secondary"
          icon="people-outline"
          label="Importar clientes"
          onPress={() => router.push('/importar')}
        />
        <Button
          small
          variant="secondary"
          icon="cube-outline"
          label="Importar produtos"
          onPress={() => router.push('/importar?tipo=produtos')}
        />
      </Row>
    </Panel>
  );
}
