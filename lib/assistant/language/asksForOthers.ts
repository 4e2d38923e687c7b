import { othersDid } from '@/lib/fala/verbs';
import { GIVEN_NAMES } from '@/lib/fala/words/names';
import { norm } from '@/lib/fala/words/norm';
import { firstName } from '@/lib/format/names';
import { scopeIn } from '@/lib/pessoal/whose';

import type { AssistantQuery } from '../records';

/** "Quanto a Kelly vendeu?", "quanto tenho que pagar pra Kelly?", but not "quanto paguei a Kelly?". */
const NAMED =
  /(?:^|\bquant[oa]s?(?: (?!\p{L}+ei\b)\p{L}+)?(?: foi)?(?: que)? )[ao] (\p{L}+)|\bpagar (?:pr|para )[ao] (\p{L}+)/iu;
/** Who does that, and has a capital letter, is a person. */
const SELLS = new RegExp(
  String.raw`\b[ao] \p{Lu}\p{Ll}+ (?:${othersDid('sell', 'earn')}|atendeu|fez|tem (?:pr?a|para) receber)\b`,
  'u',
);

/** Whether a question is about one of the team, or somebody else who is no client: what is known of everybody is no answer. */
export function asksForOthers(question: string, { text, who, d: { team = [] } }: AssistantQuery): boolean {
  const [, one, other = ''] = NAMED.exec(question) ?? [];
  const name = norm(one ?? other);
  const isKnown = GIVEN_NAMES.has(name) || team.some((member) => norm(firstName(member.name)) === name);
  return who.length === 0 && (isKnown || (SELLS.test(question) && !scopeIn(text)));
}
