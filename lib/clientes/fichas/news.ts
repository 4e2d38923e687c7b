import type { Client } from '@/lib/data/records';

/** Something that a client has answered by a link. */
interface ClientAnswer {
  id: string;
  /** For the professional. */
  text: string;
}

/**
 * What has come since the clients were as `before` gives them. One who wasn't there is no news: a new phone gets
 * everything at once.
 */
export function newAnswers(
  before: (id: string) => Client | undefined,
  clients: readonly Client[],
): ClientAnswer[] {
  return clients.flatMap((client) => {
    const known = before(client.id);
    if (!known || known === client) return [];
    const { name, intake, formAnswers = [] } = client;
    const ids = new Set(known.formAnswers?.map(({ id }) => id));
    const forms = formAnswers.filter(({ id, remote }) => remote && !ids.has(id));
    const isSigned = intake?.remote && intake.signature !== known.intake?.signature;
    return [
      ...(isSigned ? [{ id: `intake-${client.id}`, text: `${name} assinou a ficha de anamnese.` }] : []),
      ...forms.map(({ id, title }) => ({ id: `form-${id}`, text: `${name} respondeu “${title}”.` })),
    ];
  });
}
