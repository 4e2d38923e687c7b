/*
 * Turns the text from the search field into state and works the entries out from it in the same
 * render, so the count in the title and the rows agree. Tapping a row opens the lesson that goes
 * with the term.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';

import { ListItem, Panel, Screen, SearchField } from '@/components/ui';
import { searchGlossary } from '@/lib/escola/searchGlossary';
import { counted } from '@/lib/format/words';

/** The words of money, each in one sentence. */
export default function Glossario() {
  const { push } = useRouter();
  const [query, setQuery] = useState('');
  // An empty query decides the first list shown. The term serves as row key, so it must be unique.
  const entries = searchGlossary(query);
  return (
    <Screen
      title="Glossário"
      subtitle="Escola do Dinheiro · palavras de dinheiro em 1 frase"
      back
      bottomPad={24}
    >
      <SearchField label="Buscar palavra" placeholder="Ex.: Selic" onSearch={setQuery} />
      <Panel title={`${counted(entries.length, 'termo')}`}>
        {entries.map(([term, definition, licao]) => (
          <ListItem
            key={term}
            icon="book-outline"
            area="financeiro"
            title={term}
            subtitle={definition}
            wrap
            onPress={() => push({ pathname: '/aprender/[licao]', params: { licao } })}
          />
        ))}
      </Panel>
    </Screen>
  );
}
