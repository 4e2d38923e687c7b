/*
 * Shows the help questions by section, narrowed by a search, with a support panel at the end. The
 * text from the search field goes through searchHelp, and the sections it returns are drawn as
 * panels; if there are none, a hint to try another word shows.
 */
import { useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';

import { HelpQuestion } from '@/components/ajuda/HelpQuestion';
import { SupportPanel } from '@/components/ajuda/SupportPanel';
import { EmptyState, Panel, Screen, SearchField, T } from '@/components/ui';
import { searchHelp } from '@/lib/ajuda/help';

export default function Ajuda() {
  const { erro } = useLocalSearchParams<{ erro?: string }>();
  // The way to see the page that stands in for a screen that fails.
  if (erro === 'teste') throw new Error('Teste da tela de erro');
  return <Help />;
}

function Help() {
  const [query, setQuery] = useState('');
  // Holds the text of the open question, or null. One value means that opening a question closes
  // the one before, and tapping the open one closes it. The text is also the list key, so it has
  // to be unique within a section.
  const [open, setOpen] = useState<string | null>(null);
  // Kept between renders, so opening and closing questions does not repeat the search.
  const sections = useMemo(() => searchHelp(query), [query]);
  // From two letters on, ignoring spaces at the ends, every answer found is open: "pix" opens
  // them, "p" does not. Taps still change the stored question meanwhile, but that shows only after
  // the search is cleared.
  const isSearching = query.trim().length > 1;
  return (
    <Screen title="Ajuda" subtitle="Respostas rápidas e passo a passo" back bottomPad={24}>
      <SearchField
        label="Buscar na ajuda"
        placeholder="Ex.: pix, backup, cupom"
        returnKeyType="search"
        onSearch={setQuery}
      />
      {sections.length === 0 && (
        <EmptyState
          icon="help-circle-outline"
          title="Nada encontrado"
          text="Tente outra palavra, como agenda, estoque ou backup."
        />
      )}
      {sections.map(({ id, title, items }) => (
        <Panel key={id} title={title}>
          {items.map((item, place) => (
            <HelpQuestion
              key={item.q}
              item={item}
              open={isSearching || item.q === open}
              last={place === items.length - 1}
              onPress={() => setOpen(item.q === open ? null : item.q)}
            />
          ))}
        </Panel>
      ))}
      <SupportPanel />
      <T size={12} tone="muted">
        Quer ver como fica com dados? Mais › Dados e exportar › Carregar dados de exemplo.
      </T>
    </Screen>
  );
}
