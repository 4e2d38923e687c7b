// For what comes from storage or the network, where anything may stand.

/** Undefined for a text that is missing or no JSON. */
export function readJson(text?: string | null): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** Without any for what is no record. */
export const fieldsOf = (value: unknown): Partial<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? value : {};

/** Empty for what is no list. */
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
