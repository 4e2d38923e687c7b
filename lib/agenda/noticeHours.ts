/** So many hours before a visit the phone announces it. */
export const NOTICE_HOURS = [24, 2] as const;

/** "24h e 2h antes" */
export const NOTICES_BEFORE = `${NOTICE_HOURS.map((hours) => `${hours}h`).join(' e ')} antes`;
