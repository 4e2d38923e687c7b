/** An expected wait in words: "é a vez", "~25 min", "~1 h 30 min". An estimate needs no single minutes. */
export function waitLabel(minutes: number): string {
  if (minutes <= 0) return 'é a vez';
  const about = Math.max(5, Math.round(minutes / 5) * 5);
  if (minutes < 60) return `~${about} min`;
  const rest = about % 60;
  return `~${Math.floor(about / 60)} h${rest > 0 ? ` ${rest} min` : ''}`;
}
