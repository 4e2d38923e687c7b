import type { Rule } from '@/lib/consequences/records';

/** Photos, documents and notes of a visit belong to its client, also when that becomes another one. */
export const ofTheirClient: Rule = ({ media, appointments }) => {
  const attached = media.filter(({ ownerType }) => ownerType === 'appointment');
  if (attached.length === 0) return {};
  const visits = new Set(attached.map(({ ownerId }) => ownerId));
  const clients = new Map(
    appointments.filter(({ id }) => visits.has(id)).map(({ id, clientId }) => [id, clientId]),
  );
  const changed = attached.flatMap((item) => {
    const clientId = clients.get(item.ownerId) ?? item.clientId;
    return clientId === item.clientId ? [] : { ...item, clientId };
  });
  return { changes: { media: changed } };
};
