import type { TeamMember } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import type { ServiceDraft } from '@/lib/perfil/profileOperations';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';

/** Saves a service of the price list; `before` is what it was. A new name changes nobody's commission. */
export function useSaveService(): (draft: ServiceDraft, before?: Service) => void {
  const { saveService } = useProfile();
  const { items, saveMany } = team.use();
  return (draft, before) => {
    saveService({ ...draft, id: before?.id });
    if (before) saveMany(items.flatMap((member) => withNewName(member, before.name, draft.name) ?? []));
  };
}

/** The old name keeps its percentage: the visits so far have it. */
function withNewName(member: TeamMember, from: string, to: string): TeamMember | undefined {
  const { [from]: pct, [to]: known } = member.servicePct;
  if (pct === undefined || known !== undefined) return undefined;
  return { ...member, servicePct: { ...member.servicePct, [to]: pct } };
}
