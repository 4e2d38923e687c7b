/*
 * Sends the person to the official pages for issuing an invoice and opens the entry form to note
 * one already issued. Nothing is stored here: the panel only passes parameters to the route.
 */
import { useRouter } from 'expo-router';

import { Button, Panel, Row, T } from '@/components/ui';
import { today } from '@/lib/format/dates';
import { notaParams } from '@/lib/pessoal/mei/invoiceEntry';
import { NFSE_PLAY, NFSE_WEB } from '@/lib/pessoal/mei/links';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { OutsideButton } from './OutsideButton';

/** Invoices of services, which are issued on pages of the government and only noted here. */
export function InvoicesPanel() {
  const { push } = useRouter();
  const { sp } = useTheme();
  // The id 'novo' is there to match no entry, and `useEntryForm` starts a new one for an id it
  // does not find. The date is read on the press, so a panel left open overnight still gives the
  // right day.
  const note = () =>
    push({
      pathname: '/pessoal/lancamento/[id]',
      params: { id: 'novo', ...notaParams({ data: today() }) },
    });
  return (
    <Panel title="Nota fiscal de serviço (NFS-e)">
      <T size={14} tone="muted">
        Emita grátis no Emissor Nacional (site ou app NFS-e Mobile). Depois registre aqui: a nota entra como
        receita do negócio e conta no limite e na declaração anual.
      </T>
      <Row style={{ paddingVertical: sp(10) }}>
        <OutsideButton label="Emissor Nacional" address={NFSE_WEB} />
        <OutsideButton label="App NFS-e Mobile" address={NFSE_PLAY} />
        <Button small icon="add" label="Registrar nota emitida" onPress={note} style={{ flexGrow: 1 }} />
      </Row>
    </Panel>
  );
}
