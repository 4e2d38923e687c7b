import { fold } from '@/lib/format/search';

import { GLOSSARY, type GlossaryEntry } from './glossary';

/** The entries whose term or definition holds the query; all of them without one. */
export function searchGlossary(query: string): readonly GlossaryEntry[] {
  const wanted = fold(query.trim());
  return GLOSSARY.filter(([term, definition]) => fold(`${term} ${definition}`).includes(wanted));
}
