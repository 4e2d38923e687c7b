/*
 * Gives the return rate twice from one query, once over everything and once by the chosen
 * grouping, and computes both again when the records, the profile, the team or the period change.
 */
import { useMemo } from 'react';

import { returnRate, type ReturnRateGroup } from '@/lib/clientes/returnRate';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export type Grouping = 'servico' | 'profissional';

interface Rates {
  /** Nobody has been here in the period when it is missing. */
  summary?: ReturnRateGroup;
  groups: ReturnRateGroup[];
  hasTeam: boolean;
}

/** How many came back, of the visits from one day up to today. */
export function useReturnRate(from: Day, today: Day, by: Grouping): Rates {
  const { appointments, clients } = useData();
  const { services, name } = useProfile().profile;
  const { items } = team.use();
  return useMemo(() => {
    const nameOf = new Map(items.map((member) => [member.id, member.name]));
    const query = {
      appts: appointments,
      clients,
      services,
      from,
      to: today,
      ref: today,
      // A visit without a member id goes to the owner of the profile, by first name or as "Você".
      // An id that is not in the team becomes "Outro".
      memberName: (id: string | null) => (id ? (nameOf.get(id) ?? 'Outro') : firstName(name) || 'Você'),
    };
    // Grouped by total, the first group is the whole; an empty result leaves `summary` undefined.
    const [summary] = returnRate({ ...query, by: 'total' });
    return { summary, groups: returnRate({ ...query, by }), hasTeam: items.length > 0 };
  }, [appointments, clients, services, name, items, from, today, by]);
}
