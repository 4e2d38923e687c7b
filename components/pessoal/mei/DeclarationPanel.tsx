/*
 * Sums up what a MEI has to declare for one year and helps to hand it in. The day gives the year
 * of reference, and that year leads to the revenue, the delivered mark and the figures shown. From
 * there the person can copy the values, open the official page, set a reminder or mark the
 * declaration as delivered. The mark goes before lateness in the icon, colour and title.
 */
import { Button, ListItem, Panel, Row, T, TotalLine } from '@/components/ui';
import { useReminders } from '@/lib/agenda/lembretes/RemindersProvider';
import { brl } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { dasnInfo, dasnRefYear, dasnSummary, type DasnInfo } from '@/lib/pessoal/mei/declaration';
import { DASN_URL } from '@/lib/pessoal/mei/links';
import { useDelivered } from '@/lib/pessoal/mei/useDelivered';
import { useMeiRevenue } from '@/lib/pessoal/useMonths';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useToast } from '@/lib/toast/useToast';

import { OutsideButton } from './OutsideButton';

/** What a MEI declares once a year. */
export function DeclarationPanel() {
  const today = useToday();
  const ref = dasnRefYear(today);
  const revenue = useMeiRevenue(ref);
  // The mark belongs to the year of reference, so when `ref` moves on, the hook is asked about
  // another year.
  const [delivered, setDelivered] = useDelivered(ref);
  const { addReminder } = useReminders();
  const { show } = useToast();
  const copy = useCopyText();
  const money = useMoney();
  const { sp } = useTheme();
  // Nothing is drawn while there is no revenue to show. This return has to stay below the hooks,
  // which React needs to run in the same order on each render.
  if (!revenue) return null;

  const info = dasnInfo(today, revenue, ref);
  const { late, preview, comercio, servicos, total } = info;

  // For a `ref` of 2025 this is "2026-05-20", eleven days before the deadline of 31/05. Written
  // year first, such dates compare as text in calendar order, which the `today < reminderDay`
  // check relies on; on the 20th itself the button is gone.
  const reminderDay = `${ref + 1}-05-20`;
  const remind = () => {
    addReminder({ text: `Entregar a DASN-SIMEI de ${ref}`, date: reminderDay, time: '09:00' });
    show('Lembrete criado para 20/05.');
  };
  // Shared by the buttons of the row. `as const` keeps 'secondary' a literal type, which the
  // spread into `Button` needs instead of a plain string.
  const action = { small: true, variant: 'secondary', style: { flexGrow: 1 } } as const;
  return (
    <Panel title={`Declaração anual (DASN-SIMEI) de ${ref}`}>
      <ListItem
        icon={delivered ? 'checkmark-circle-outline' : 'calendar-outline'}
        area={delivered ? 'financeiro' : late ? 'cobrancas' : 'velmoras'}
        title={delivered ? 'Entregue' : titleOf(info)}
        subtitle={
          preview ? 'Faturado até agora, como a Receita pede' : 'Faturado no ano passado, como a Receita pede'
        }
        wrap
        last
      />
      <TotalLine label="Comércio (vendas da loja)" value={money(comercio)} />
      <TotalLine label="Serviços e outras receitas" value={money(servicos)} />
      <TotalLine label="Total" value={money(total)} />
      <Row style={{ paddingVertical: sp(10) }}>
        <Button
          {...action}
          icon="copy-outline"
          label="Copiar valores"
          onPress={() => copy(dasnSummary(info, brl), 'Valores copiados.')}
        />
        <OutsideButton label="Entregar (site oficial)" address={DASN_URL} />
        {!delivered && today < reminderDay && (
          <Button {...action} icon="alarm-outline" label="Lembrar em maio" onPress={remind} />
        )}
        {(delivered || !preview) && (
          <Button
            {...action}
            label={delivered ? 'Desmarcar' : 'Já entreguei'}
            onPress={() => setDelivered(!delivered)}
          />
        )}
      </Row>
      <T size={13} tone="muted">
        Também dá para entregar no App MEI. Confira se teve empregado no ano e se os valores batem com seus
        comprovantes.
      </T>
    </Panel>
  );
}

/**
 * Lateness is checked first and hides the other texts. In a preview the year is still running, so
 * the deadline names the next one: a `ref` of 2025 gives 31/05/2026. Otherwise the days left are
 * told, with the verb in the singular for exactly 1.
 */
function titleOf({ ref, late, preview, daysLeft }: DasnInfo): string {
  if (late) return 'Prazo passou (31/05): entregue o quanto antes, a multa cresce';
  return preview
    ? `Prévia · entregar até 31/05/${ref + 1}`
    : `Prazo: 31/05 · ${daysLeft === 1 ? 'falta' : 'faltam'} ${counted(daysLeft, 'dia')}`;
}
