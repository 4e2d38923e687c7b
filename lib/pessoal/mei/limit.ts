/** The limit that was stored before the law raised it: whoever has it never chose one. */
const UNCHOSEN = 81_000;

/** What a MEI may earn in a year, in reais: as the person set it, else by law. */
export function effectiveMeiLimit(stored: number | null | undefined, year: number): number {
  if (stored && stored !== UNCHOSEN) return stored;
  if (year <= 2026) return 81_000;
  return year === 2027 ? 110_000 : 140_000;
}

/** How much of the limit is reached, in percent, once that is worth a warning. */
export type LimitMilestone = 80 | 100;

export function limitMilestone(revenue: number, limit: number): LimitMilestone | null {
  if (limit <= 0 || revenue < 0.8 * limit) return null;
  return revenue >= limit ? 100 : 80;
}

export function limitAlertText(
  milestone: LimitMilestone,
  year: number,
  revenue: string,
  limit: string,
): { title: string; body: string } {
  const earned = `Faturou ${revenue} de ${limit}.`;
  return milestone === 100
    ? {
        title: `Você passou do limite do MEI de ${year}`,
        body: `${earned} Até 20% acima: DAS complementar e vira ME no ano seguinte. Acima disso, o desenquadramento é retroativo. Fale com um contador.`,
      }
    : {
        title: `80% do limite do MEI de ${year}`,
        body: `${earned} Planeje os próximos meses para não passar do teto.`,
      };
}
