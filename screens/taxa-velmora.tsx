/*
 * Measures how many clients came back after their visits in a chosen period, as a whole and by
 * service or professional. The period sets the first day, and useReturnRate turns the two dates
 * and the grouping into a summary and its groups. The page then shows a skeleton, an empty state
 * or the figures, with a button to the clients who did not return when there are some.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';

import { RateCard } from '@/components/clientes/taxa/RateCard';
import { useReturnRate, type Grouping } from '@/components/clientes/taxa/useReturnRate';
import { Button, Choices, EmptyState, Row, Screen, Section, SkeletonList, Stat, T } from '@/components/ui';
import { TOLERANCE } from '@/lib/clientes/returnRate';
import { useData } from '@/lib/data/records/DataProvider';
import { addDays, fmtShort } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';

const PERIODS = [30, 90, 180];
/**
 * Typed by Grouping, so a new grouping does not compile until it has a label here. The same labels
 * name the choices and the section of cards.
 */
const GROUPINGS: Record<Grouping, string> = { servico: 'Por serviço', profissional: 'Por profissional' };

export default function TaxaVelmora() {
  const router = useRouter();
  const { ready } = useData();
  const today = useToday();
  // Has to be one of PERIODS for a choice to show as selected at the start.
  const [period, setPeriod] = useState(90);
  const [by, setBy] = useState<Grouping>('servico');
  // Counts back from today: with 90 days, 31 March gives 31 December in a common year.
  const from = addDays(today, -period);
  // summary is empty when the period has no visits to judge, which brings up the empty state once
  // the data is ready. Without a team the second choice is hidden and by stays at 'servico'.
  const { summary, groups, hasTeam } = useReturnRate(from, today, by);

  // A null percentage is drawn as a dash, so that it is not mistaken for a true 0%. Visits still
  // within their time are counted apart, as aguardando. The note at the foot takes its days from
  // TOLERANCE, so it changes along with that constant.
  return (
    <Screen title="Taxa de velmora" subtitle={`${fmtShort(from)} a ${fmtShort(today)}`} back bottomPad={40}>
      <Row style={{ marginBottom: 18 }}>
        <Choices
          options={PERIODS.map((days) => [days, `${days} dias`])}
          value={period}
          onChange={setPeriod}
        />
        {hasTeam && (
          <Choices
            options={[
              ['servico', GROUPINGS.servico],
              ['profissional', GROUPINGS.profissional],
            ]}
            value={by}
            onChange={setBy}
          />
        )}
      </Row>
      {!ready && <SkeletonList />}
      {ready && !summary && (
        <EmptyState
          art="relatorio"
          title="Sem atendimentos no período"
          text="Marque os atendimentos como Concluído para ver quantos clientes voltaram."
          action={<Button small label="Abrir agenda" onPress={() => router.push('/agenda')} />}
        />
      )}
      {summary && (
        <>
          <Row gap={12} style={{ marginBottom: 10 }}>
            <Stat
              label="Voltaram"
              value={summary.pct === null ? '—' : `${summary.pct}%`}
              tone="green"
              icon="realizado"
            />
            <Stat label="Não voltaram" value={summary.naoVoltou} tone="accent" icon="clientes" />
          </Row>
          <T size={13} tone="muted" style={{ marginBottom: 18 }}>
            {`${counted(summary.total, 'atendimento')} · ${counted(summary.voltou, 'voltou', 'voltaram')} · ${summary.aguardando} ainda no prazo`}
          </T>
          <Section title={GROUPINGS[by]}>
            {groups.map((group) => (
              <RateCard key={group.key} group={group} />
            ))}
          </Section>
          {summary.naoVoltou > 0 && (
            <Button
              icon="velmoras"
              label="Chamar quem não voltou"
              onPress={() => router.push('/velmoras')}
              style={{ marginBottom: 14 }}
            />
          )}
        </>
      )}
      <T size={12} tone="muted">
        {`Conta como "voltou" um novo atendimento realizado ou marcado dentro do "volta a cada" do serviço + ${TOLERANCE} dias. Atendimentos ainda dentro do prazo ficam fora da porcentagem.`}
      </T>
    </Screen>
  );
}
