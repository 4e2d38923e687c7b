/** Far more than any record has, and far less than what ends the embedded database. */
const DEEPEST = 100;

/**
 * Refuses what is nested too deeply, as a real server does. The embedded one doesn't watch its small stack: one such
 * request would break it for everybody.
 */
export function checkNesting(texts: unknown[]): void {
  for (const text of texts) {
    if (typeof text === 'string' && isTooDeep(text)) {
      throw Object.assign(new Error('stack depth limit exceeded'), { code: '54001' });
    }
  }
}

/** Counts the brackets that stand outside of quotes, in JSON as in SQL. */
function isTooDeep(text: string): boolean {
  let depth = 0;
  let quoted = false;
  for (let at = 0; at < text.length && depth <= DEEPEST; at++) {
    const sign = text[at]!;
    if (sign === '"') quoted = !quoted;
    else if (quoted) at += sign === '\\' ? 1 : 0;
    else if (sign === '[' || sign === '{' || sign === '(') depth += 1;
    else if (sign === ']' || sign === '}' || sign === ')') depth -= 1;
  }
  return depth > DEEPEST;
}
