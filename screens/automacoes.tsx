/*
 * Brings together the notices, the number of bills that pay themselves, the rules and the links to
 * two reports, once both stores it waits for are ready.
 */
import { useRouter } from 'expo-router';

import { NoticesPanel } from '@/components/pessoal/automacoes/NoticesPanel';
import { RulesPanel } from '@/components/pessoal/automacoes/RulesPanel';
import { Button, ListItem, Panel, Row, Screen, SkeletonList } from '@/components/ui';
import { autoSettings } from '@/lib/pessoal/automacoes/stores';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { bills } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the app does by itself: notices, payments, and rules for new entries. */
export default function Automacoes() {
  const { push } = useRouter();
  // Both hooks run while the array is built, before every looks at the results, so they are called
  // on each render in the same order, as React requires.
  const ready = [usePessoal(), autoSettings.use()].every((store) => store.ready);
  // With three active bills, two of them set to autoPay, the row shows 2; an inactive bill doesn't
  // count.
  const payThemselves = bills.use().items.filter(({ active, autoPay }) => active && autoPay);
  const { sp } = useTheme();
  // The as const keeps 'secondary' a literal type; otherwise it would widen to string.
  const link = { variant: 'secondary', style: { flexGrow: 1 } } as const;

  return (
    <Screen title="Automações" subtitle="O app trabalha por você" back bottomPad={24}>
      {ready ? (
        <>
          <NoticesPanel />
          <Panel title="Débito automático">
            <ListItem
              title="Contas pagas sozinhas"
              subtitle="Marque “Pagar sozinho no vencimento” na conta a pagar"
              right={String(payThemselves.length)}
              wrap
              onPress={() => push('/contas')}
            />
          </Panel>
          <RulesPanel />
          <Row gap={10} style={{ marginTop: sp(14) }}>
            <Button {...link} label="Resumo do dia" onPress={() => push('/resumo-do-dia')} />
            <Button {...link} label="Relatório semanal" onPress={() => push('/relatorio-semanal')} />
          </Row>
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
