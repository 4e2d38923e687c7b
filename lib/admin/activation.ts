export interface ActivationGroup {
  grp: 'total' | 'area' | 'profissao';
  k: string;
  /** Sign-ups; the counts below are of them. */
  users: number;
  primeira_vitoria: number;
  vitoria_1dia: number;
  min_ate_vitoria: number | null;
  cliente: number;
  agendamento: number;
  recibo: number;
  extrato: number;
  lancamento: number;
  /** Who came back on day 1, 7 and 30, and how many could have. */
  d1: number;
  d7: number;
  d30: number;
  e1: number;
  e7: number;
  e30: number;
}

export interface BootTimeRow {
  platform: string;
  bucket: string;
  n: number;
}

/** 38% (3/8) */
export const rate = (part: number, base: number): string =>
  base > 0 ? `${Math.round((part / base) * 100)}% (${part}/${base})` : '—';

export function minutesLabel(minutes: number | null): string {
  if (minutes === null) return '—';
  if (minutes < 60) return `${minutes} min`;
  return minutes < 1440 ? `${Math.round(minutes / 60)} h` : `${Math.round(minutes / 1440)} d`;
}

export function splitGroups(groups: readonly ActivationGroup[]) {
  const of = (kind: ActivationGroup['grp']) => groups.filter(({ grp }) => grp === kind);
  return { total: of('total')[0], areas: of('area'), profs: of('profissao').slice(0, 12) };
}

/** Whether the backend is older than the app and doesn't know these figures yet. */
export const missingMigration = (message = ''): boolean =>
  /admin_activation|does not exist|PGRST202|Could not find the function/i.test(message);

/** For each platform, how its openings are spread over the steps of time. */
export function bootLines(rows: readonly BootTimeRow[]): { platform: string; text: string }[] {
  return [...new Set(rows.map(({ platform }) => platform))].map((platform) => {
    const own = rows.filter((row) => row.platform === platform);
    const all = own.reduce((sum, { n }) => sum + n, 0);
    const parts = own.map(
      ({ bucket, n }) => `${bucket.replace(/^boot/, '')} ms: ${Math.round((n / all) * 100)}%`,
    );
    return { platform, text: parts.join(' · ') };
  });
}
