/** Where the notices of each day lead. */
const OF_DAY: Record<string, string> = {
  aniversario: '/campanhas',
  voltar: '/velmoras',
  convites: '/convites',
  estoque: '/produtos?filtro=baixo',
  semana: '/relatorio-semanal',
  prolabore: '/pessoal/lancamento/novo',
  resumo: '/resumo-do-dia',
};

/** The screen of what a notice tells of, from what the notice carries; null for one that carries nothing known. */
export function screenOfNotice({
  appointmentId,
  reminder = '',
  href,
}: Record<string, unknown>): string | null {
  if (typeof appointmentId === 'string') return `/agendamento/${appointmentId}`;
  if (typeof href === 'string') return href;
  // "bill-<id>-<days>", "rem-<id>", "day-<name>-<day>"
  const [kind, ...rest] = String(reminder).split('-');
  if (kind === 'bill') return `/contas?pagar=${rest.slice(0, -1).join('-')}`;
  return kind === 'rem' ? '/lembretes' : (OF_DAY[rest[0] ?? ''] ?? null);
}
