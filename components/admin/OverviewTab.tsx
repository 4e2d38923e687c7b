/*
 * Draws the first page of the console from figures that are already loaded: accounts, activity,
 * areas, ways to sign in, platforms and the money school. Nothing is fetched here. The overview is
 * required, while the sign-in and school figures may be missing, and then their panels are left
 * out. Names that arrive as keys are turned into labels, and most lists show the raw key when no
 * label is known.
 */
import { useMemo } from 'react';

import { BarChart, ListItem, Panel, Row, Stat, T } from '@/components/ui';
import {
  PLATFORM_LABEL,
  type AdminAuthStats,
  type AdminEduStats,
  type AdminOverview,
} from '@/lib/admin/records';
import { cumulative, daily, weekly } from '@/lib/admin/series';
import type { ConsoleData } from '@/lib/admin/useConsole';
import { METHOD_LABEL } from '@/lib/conta/accessToken';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { ALL_AREAS, AREA_LABEL } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function OverviewTab({ overview, auth, edu }: Pick<ConsoleData, 'overview' | 'auth' | 'edu'>) {
  const { sp } = useTheme();
  // Only platforms present in the answer get a row, and none at all gives the notice. The areas
  // work the other way round: every known area has a row, with 0 when the answer lacks it.
  const platforms = Object.entries(overview.platforms);
  return (
    <>
      <Row gap={10} style={{ marginBottom: sp(10) }}>
        <Stat label="Cadastros" value={overview.total} tone="accent" />
        <Stat label="Novos (7 dias)" value={overview.new7} tone="green" />
      </Row>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Ativos hoje (DAU)" value={overview.dau} />
        <Stat label="7 dias (WAU)" value={overview.wau} />
        <Stat label="30 dias (MAU)" value={overview.mau} />
      </Row>
      <Charts overview={overview} />
      <Panel title="Quem usa cada área (tem dados)">
        {ALL_AREAS.map((area) => (
          <ListItem
            key={area}
            title={AREA_LABEL[area]}
            right={`${counted(overview.areas[area] ?? 0, 'usuário')}`}
          />
        ))}
      </Panel>
      {auth && <SignIns auth={auth} />}
      <Panel title="Plataformas (30 dias)">
        {platforms.map(([name, users]) => (
          <ListItem key={name} title={PLATFORM_LABEL[name] ?? name} right={`${counted(users, 'usuário')}`} />
        ))}
        {platforms.length === 0 && <T tone="muted">Sem dados ainda.</T>}
      </Panel>
      {edu && <School edu={edu} />}
      <T size={12} tone="muted">
        {`${overview.blocked > 0 ? `${overview.blocked} conta(s) bloqueada(s). ` : ''}Eventos guardados por 13 meses.`}
      </T>
    </>
  );
}

/**
 * The charts depend on the day as well as on the figures, since all three series are laid out
 * relative to today.
 */
function Charts({ overview }: { overview: AdminOverview }) {
  const today = useToday();
  // Recomputed only when the figures or the day change, not each time the tab is drawn. The same
  // sign-ups feed the first two charts, while the third uses the active people by day.
  const charts = useMemo(() => {
    const { total, signups, active } = overview;
    return [
      ['Usuários no total (12 semanas)', cumulative(total, signups, today)],
      ['Novos cadastros por semana', weekly(signups, today)],
      ['Usuários ativos por dia (14 dias)', daily(active, today)],
    ] as const;
  }, [overview, today]);
  // The titles double as keys and so must differ from each other.
  return charts.map(([title, bars]) => (
    <Panel key={title} title={title}>
      <BarChart data={bars} />
    </Panel>
  ));
}

/**
 * The first three rows count accounts by how they can sign in, the rest count sign-ins of the last
 * 30 days. The two kinds of number don't add up to each other.
 */
function SignIns({ auth: { accounts, logins30 } }: { auth: AdminAuthStats }) {
  // Most used first: { google: 12, password: 30 } puts password on top. Object.entries makes a new
  // array, so sorting it leaves the given figures as they were.
  const logins = Object.entries(logins30).sort(([, a], [, b]) => b - a);
  return (
    <Panel title="Como as pessoas entram">
      <ListItem icon="key-outline" title="Contas com senha" right={`${accounts.password}`} />
      <ListItem icon="logo-google" title="Contas com Google" right={`${accounts.google}`} />
      <ListItem icon="mail-outline" title="Só código por e-mail" right={`${accounts.code_only}`} />
      {logins.map(([method, count]) => (
        <ListItem
          key={method}
          title={`Logins por ${METHOD_LABEL[method] ?? method} (30 dias)`}
          right={`${count}`}
        />
      ))}
    </Panel>
  );
}

function School({ edu }: { edu: AdminEduStats }) {
  const { semente, broto, arvore } = edu.levels;
  // Takes the first five in the order in which they arrive. Nothing here sorts them, so which
  // screens appear is decided where the figures are made.
  const screens = edu.screens30.slice(0, 5);
  return (
    <Panel title="Escola do Dinheiro">
      <ListItem title="Contas com progresso" right={`${edu.users}`} />
      <ListItem title="Com pelo menos 1 lição" right={`${edu.withLesson}`} />
      <ListItem title="Média de lições" right={`${edu.avgLessons}`} />
      <ListItem title="Níveis (Semente / Broto / Árvore)" right={`${semente} / ${broto} / ${arvore}`} />
      <ListItem title="Quizzes certos (total)" right={`${edu.quizOk}`} />
      {screens.map(({ name, users, n }) => (
        <ListItem key={name} title={`Tela ${name}`} subtitle={`${users} usuário(s)`} right={`${n}×`} />
      ))}
    </Panel>
  );
}
