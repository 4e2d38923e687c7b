import { numStr } from '@/lib/format/numbers';

import type { MeiLimitStatus } from './revenue';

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

/** What the year's revenue so far means for the rest of it. */
export function limitAdvice(
  { level, limit, pct, projection, monthlyRoom, left }: MeiLimitStatus,
  money: (amount: number) => string,
): string {
  switch (level) {
    case 'ok':
      return `${projection === null ? '' : `No ritmo atual o ano fecha em ${money(projection)}. `}Pode faturar até ${money(monthlyRoom)}/mês até dezembro.`;
    case 'atencao': {
      const rest = `Restam ${money(Math.max(0, left))}.`;
      if (projection === null) return `Atenção: ${numStr(pct)}% do limite do ano já foi usado. ${rest}`;
      // Late in the year, most of the limit may be used and the rest still last.
      const end = projection > limit ? 'acima' : 'perto';
      return `Atenção: no ritmo atual o ano fecha em ${money(projection)}, ${end} do limite. ${rest}`;
    }
    case 'excedido':
      return 'Passou do limite em até 20%: você continua MEI este ano, mas paga DAS complementar sobre o excesso e vira ME no ano seguinte. Fale com um contador.';
    case 'desenquadrado':
      return 'Passou mais de 20% do limite: o desenquadramento é retroativo a janeiro. Procure um contador o quanto antes.';
  }
}
