/*
 * Shows, for a chosen period, how many new accounts reached a first success and how many came back
 * later. The panel holds only the number of days, and the part below it loads the figures for that
 * number and draws them. Groups of accounts are split into the total, the work areas and the
 * professions, which all share one layout. Opening times by platform follow when there are some.
 */
import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { Choices, EmptyState, Panel, T } from '@/components/ui';
import {
  bootLines,
  minutesLabel,
  rate,
  splitGroups,
  type ActivationGroup,
  type BootTimeRow,
} from '@/lib/admin/activation';
import { AREA_LABEL } from '@/lib/admin/records';
import { useActivation } from '@/lib/admin/useActivation';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Number of days and label. The starting value of the panel must be one of these numbers, or no
 * choice would appear selected.
 */
const PERIODS = [
  [30, '30 dias'],
  [90, '90 dias'],
  [180, '180 dias'],
] as const;

/** Whether the people who signed up found what they came for, and came back. */
export function ActivationPanel() {
  const { sp } = useTheme();
  const [days, setDays] = useState<number>(90);
  return (
    <>
      <View style={{ marginBottom: sp(14) }}>
        <Choices options={PERIODS} value={days} onChange={setDays} />
      </View>
      {/* Another period begins anew, and no late answer of the last one shows in it. */}
      <Period key={days} days={days} />
    </>
  );
}

/**
 * A component of its own so that the key given by the panel can discard all its state when the
 * period changes.
 */
function Period({ days }: { days: number }) {
  const { state, times } = useActivation(days);
  // Until the figures are there, one thing fills the whole place: the spinner while loading, the
  // note about the migration for 'missing', and the general failure for whatever other status is
  // left.
  if (state.status !== 'ok') {
    if (state.status === 'loading') return <ActivityIndicator aria-label="Carregando…" size="large" />;
    return <EmptyState {...(state.status === 'missing' ? MISSING : FAILED)} />;
  }
  // The total can be absent when nobody signed up in the period, and a sentence takes its place.
  // The panels for areas and professions stay even when they have no groups.
  const { total, areas, profs } = splitGroups(state.groups);
  return (
    <>
      <Panel title="Primeira vitória e retenção">
        {total ? <Group title="Todos" group={total} /> : <T tone="muted">Sem cadastros no período.</T>}
        <T size={13} tone="muted" style={{ marginTop: 8 }}>
          Retenção = abriu o app no dia N depois do cadastro (fuso de Salvador). A base de cada dia só conta
          quem já tem N dias de conta.
        </T>
      </Panel>
      <Panel title="Por área (escolhida no início)">
        {areas.map((group) => (
          <Group key={group.k} title={AREA_NAME[group.k] ?? group.k} group={group} />
        ))}
      </Panel>
      <Panel title="Por profissão">
        {profs.map((group) => (
          <Group key={group.k} title={group.k} group={group} />
        ))}
      </Panel>
      {times.length > 0 && <BootTimes times={times} />}
    </>
  );
}

/**
 * Kept apart from FAILED because trying again doesn't help here: the figures need the migration
 * first.
 */
const MISSING = {
  icon: 'construct-outline',
  title: 'Falta aplicar a migração v57',
  text: 'Os marcos já ficam guardados nos aparelhos e sobem quando a migração for aplicada.',
} as const;

const FAILED = {
  icon: 'cloud-offline-outline',
  title: 'Não foi possível carregar',
  text: 'Confira a internet e tente de novo.',
} as const;

/**
 * Adds a name for the accounts without an area. A key that isn't listed is shown as it came.
 */
const AREA_NAME: Record<string, string> = { ...AREA_LABEL, nenhuma: 'Sem área' };

/**
 * First successes are set against all accounts of the group, but each retention day has its own
 * base, because young accounts can't have reached it yet. With 40 accounts of which 20 are at
 * least seven days old and 5 came back, D7 is the rate of 5 in 20, not in 40.
 */
function Group({ title, group }: { title: string; group: ActivationGroup }) {
  const { c, sp } = useTheme();
  const { users } = group;
  return (
    <View style={{ gap: 2, paddingVertical: sp(10), borderBottomWidth: 1, borderBottomColor: c.border }}>
      <T size={15} weight="700">
        {`${title} · ${users} cadastro(s)`}
      </T>
      <T size={13} tone="muted">
        {`1ª vitória: ${rate(group.primeira_vitoria, users)} · no 1º dia: ${rate(group.vitoria_1dia, users)} · mediana ${minutesLabel(group.min_ate_vitoria)}`}
      </T>
      <T size={13} tone="muted">
        {`Cliente ${group.cliente} · Agendamento ${group.agendamento} · Recibo ${group.recibo} · Extrato ${group.extrato} · Lançamento ${group.lancamento}`}
      </T>
      <T size={13}>
        {`Retenção D1 ${rate(group.d1, group.e1)} · D7 ${rate(group.d7, group.e7)} · D30 ${rate(group.d30, group.e30)}`}
      </T>
    </View>
  );
}

/**
 * The platform serves as the key, so bootLines has to give one line for each.
 */
function BootTimes({ times }: { times: BootTimeRow[] }) {
  return (
    <Panel title="Tempo de abertura (até a tela pronta)">
      {bootLines(times).map(({ platform, text }) => (
        <T key={platform} size={13} style={{ marginBottom: 6 }}>
          <T size={13} weight="700">
            {platform}
          </T>
          {`  ${text}`}
        </T>
      ))}
    </Panel>
  );
}
