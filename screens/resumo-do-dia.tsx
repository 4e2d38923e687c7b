/*
 * Sums up today's money and work, previews the next day and offers the whole as a text to share.
 * The day's summary comes from useDaySummary, while the household's room to spend and the post
 * idea come from useLife; nothing but a skeleton is drawn until both are there. The panels and the
 * shared text read the same values, so they agree.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { LifeRow } from '@/components/home/life/LifeRow';
import { BusinessDay, HouseholdRoom, NextDay } from '@/components/negocio/relatorios/DayPanels';
import { ShareSummary } from '@/components/negocio/relatorios/ShareSummary';
import { Button, Panel, Row, Screen, SkeletonList, Stat } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { dayText } from '@/lib/life/dayText';
import { useLife } from '@/lib/life/useLife';
import { useDaySummary } from '@/lib/negocio/relatorios/useReports';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What today brought, and what comes tomorrow. */
export default function ResumoDoDia() {
  const { push } = useRouter();
  const { sp } = useTheme();
  const money = useMoney();
  const life = useLife();
  const day = useDaySummary();
  if (!life || !day) {
    return (
      <Screen title="Resumo do dia" subtitle="Negócio, casa e metas" back>
        <SkeletonList />
      </Screen>
    );
  }

  const { summary, locked, name } = day;
  // Null when there is no account that is still in use, which includes having none at all, since
  // some() is false for an empty list. The household panel is then left out.
  const room = life.input.accounts.some(({ archived }) => !archived) ? life.numbers : null;
  // Undefined without a business and also when the list of ideas is empty; either way the panel
  // for it disappears.
  const idea = life.business ? life.ideas[0] : undefined;
  // A function, so the text is built when it is asked for. The summary is spread first, so the
  // fields named after it win over any of the same name. Without room, perWeek and free are passed
  // as null rather than 0, which keeps "not known" apart from "nothing left".
  const text = () =>
    dayText({
      ...summary,
      name,
      pending: summary.pendingServices,
      perWeek: room && room.perWeek,
      free: room && room.free,
      idea: idea?.title ?? null,
    });
  return (
    <Screen title="Resumo do dia" subtitle="Negócio, casa e metas" back bottomPad={24}>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Entrou hoje" value={money(summary.total)} tone="green" />
        {!locked.includes('pessoal') && <Stat label="Gastos de hoje" value={money(summary.spent)} />}
      </Row>
      {room && <HouseholdRoom {...room} />}
      <BusinessDay summary={summary} locked={locked} />
      <NextDay summary={summary} locked={locked} />
      {idea && (
        <Panel title="Ideia de post para hoje">
          <LifeRow
            item={{
              icon: 'megaphone-outline',
              tone: 'info',
              title: idea.title,
              text: idea.why,
              href: '/marketing',
            }}
            last
          />
        </Panel>
      )}
      <View style={{ gap: 10 }}>
        <ShareSummary text={text} locked={locked} />
        <Button
          variant="secondary"
          label="Ver relatório semanal"
          onPress={() => push('/relatorio-semanal')}
        />
      </View>
    </Screen>
  );
}
