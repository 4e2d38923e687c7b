/** Visits name their service in words: so two names are compared. */
export const serviceKey = (name?: string | null): string => (name ?? '').trim().toLowerCase();
