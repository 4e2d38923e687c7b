import { withNewName } from '@/lib/agenda/atendimento/combo';
import { useWaitlist } from '@/lib/agenda/espera/stores';
import { isActive } from '@/lib/agenda/isActive';
import { useData } from '@/lib/data/records/DataProvider';
import type { TeamMember } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import type { ServiceDraft } from '@/lib/perfil/profileOperations';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';

/**
 * Saves a service of the price list; `before` is what it was. What is still to come has the new name, as has what clients
 * usually want. A visit that is done keeps its own, and nobody's commission changes.
 */
export function useSaveService(): (draft: ServiceDraft, before?: Service) => void {
  const { profile, saveService } = useProfile();
  const { appointments, clients, saveDerivedAppointments, saveDerivedClients } = useData();
  const members = team.use();
  const waiting = useWaitlist();
  return (draft, before) => {
    saveService({ ...draft, id: before?.id });
    if (!before || before.name === draft.name) return;
    const [from, to] = [before.name, draft.name];
    members.saveMany(members.items.flatMap((member) => withNewPercent(member, from, to) ?? []));

    const { services } = profile;
    // Of two services with one name, nobody knows which one is meant.
    if (services.some(({ id, name }) => id !== before.id && name === from)) return;
    const renamed = <T extends { service: string | null }>(record: T): T | [] => {
      const service = record.service && withNewName(record.service, from, to, services);
      return service === record.service ? [] : { ...record, service };
    };
    waiting.saveMany(waiting.items.flatMap(renamed));
    void saveDerivedAppointments(appointments.filter(isActive).flatMap(renamed));
    void saveDerivedClients(clients.flatMap(renamed));
  };
}

/** The old name keeps its percentage: the visits so far have it. */
function withNewPercent(member: TeamMember, from: string, to: string): TeamMember | undefined {
  const { [from]: pct, [to]: known } = member.servicePct;
  if (pct === undefined || known !== undefined) return undefined;
  return { ...member, servicePct: { ...member.servicePct, [to]: pct } };
}
