import { kept } from '@/lib/data/kept';
import type { Appointment } from '@/lib/data/records';
import { norm } from '@/lib/fala/words/norm';
import { singular } from '@/lib/fala/words/singular';
import { capital } from '@/lib/format/words';
import type { Service } from '@/lib/perfil/records';

import { isTelling } from '../language/findNamed';
import { visits } from '../measures';
import type { AssistantQuery } from '../records';

/** "Quantos cortes fiz?", "quem fez progressiva?", "quanto ganhei com escova?" But "quantas aulas" are all visits. */
const ASKS =
  /\b(?:quant[oa]s(?! aula| consulta)|quem (?:fez|faz|vai fazer)|(?:ganhei|faturei|recebi|fiz|rendeu)(?: com| de| em| n[ao]s?| d[ao]s?)?)(?: [ao]s?)? (.+)/;

const plain = (word: string): string => singular(norm(word));
const wordsOf = (text: string): string[] => text.split(/\s+/).map(plain);

/** The words of all that was done or is offered, with their accents. */
const spelled = kept(
  (all: readonly Appointment[], services: readonly Service[]) =>
    new Map(
      [...new Set([...all.map(({ service }) => service), ...services.map(({ name }) => name)])]
        .flatMap((name) => name.toLowerCase().split(/\s+/))
        .map((word) => [plain(word), word]),
    ),
);

const NONE: Service[] = [];

interface Asked {
  /** "Corte masculino" */
  name: string;
  /** Asked for what was done, or what it brought. */
  isEarned: boolean;
  isOne: (visit: Pick<Appointment, 'service'>) => boolean;
}

/** The services that a question names: "cortes" are all visits with a "corte" in what was done. */
export function servicesAsked({ text, d }: AssistantQuery): Asked | undefined {
  const [, said] = ASKS.exec(text) ?? [];
  if (!said) return undefined;
  const known = spelled(visits(d), d.profile?.services ?? NONE);
  const words = wordsOf(said);
  const end = words.findIndex((word) => !known.has(word));
  const begin = words.slice(0, end < 0 ? undefined : end);
  const asked = begin.filter(isTelling);
  const last = asked.at(-1);
  if (!last || asked[0] !== words[0]) return undefined;
  const named = begin.slice(0, begin.lastIndexOf(last) + 1);
  return {
    name: capital(named.map((word) => known.get(word)).join(' ')),
    isEarned: /\b(?:fez|ganhei|faturei|recebi|rendeu)\b/.test(text),
    isOne: ({ service }) => asked.every((word) => wordsOf(service).includes(word)),
  };
}
