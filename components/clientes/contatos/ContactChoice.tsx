/*
 * Shows the contacts of one book to be filtered, searched, marked and imported. The query, the
 * marks and the import live in useContactChoice, while the filter is the parent's and changes
 * through onFilter. The contact rows go to Screen as its list, and the notices, search, chips and
 * "mark all" row are its children.
 */
import { UnreadPanel } from '@/components/extrato/UnreadPanel';
import {
  Button,
  Chip,
  ChipBar,
  EmptyState,
  InfoBox,
  Press,
  SaveBar,
  Screen,
  SearchField,
  ShowMore,
  T,
  usePaged,
} from '@/components/ui';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Box, ContactLine } from './ContactLine';
import { importedWords, useContactChoice, type ContactFilter } from './useContactChoice';
import type { ContactBook } from './useContactSource';

const PAGE = 60;
/**
 * The order of the keys is the order of the chips. Each key also picks its list out of lists for
 * the count on its chip, and the Record type refuses a filter that has no label.
 */
const FILTERS: Record<ContactFilter, string> = {
  novos: 'Novos',
  clientes: 'Já são clientes',
  todos: 'Todos',
};

type Props = {
  book: ContactBook;
  filter: ContactFilter;
  onFilter: (filter: ContactFilter) => void;
  onLeave: () => void;
};

/** Who of the contacts is to become a client. */
export function ContactChoice({ book, filter, onFilter, onLeave }: Props) {
  const { sp } = useTheme();
  const choice = useContactChoice(book, filter);
  const { query, lists, found, foundNew, marked, mark, chosen, imported } = choice;
  // The last argument is a text of filter and query, so it changes whenever either of them does.
  const { shown, rest } = usePaged(found, PAGE, `${filter} ${query}`);
  const allMarked = foundNew.every(({ id }) => marked.has(id));

  // The save button counts the marked new contacts of the whole book, including those that the
  // present search or filter hides. Searching for someone else therefore takes nobody out of the
  // import.
  return (
    <Screen
      title="Importar do celular"
      subtitle={`${counted(lists.todos.length, 'contato')} · ${counted(lists.novos.length, 'novo')}`}
      back
      bottomPad={24}
      fab={
        <SaveBar
          label={chosen ? `Importar ${counted(chosen, 'contato')}` : 'Marque quem importar'}
          disabled={chosen === 0}
          onSave={() => choice.importChosen()}
        />
      }
      list={{
        data: shown,
        keyOf: ({ id }) => id,
        // mark is the same function on each render, and marked is passed as a boolean for this one
        // row. The memoized line is thus drawn again only when its own contact or mark changes,
        // not for each tap elsewhere.
        render: (contact) => <ContactLine contact={contact} marked={marked.has(contact.id)} onMark={mark} />,
        footer: (
          <>
            <ShowMore {...rest} noun="contatos" />
            <Button
              variant="ghost"
              label="Escolher outra origem"
              onPress={onLeave}
              style={{ marginTop: sp(12) }}
            />
          </>
        ),
      }}
    >
      {imported > 0 && (
        <InfoBox
          icon="checkmark-circle"
          text={`${importedWords(imported)} de ${book.source}. Já estão em Clientes.`}
        />
      )}
      <UnreadPanel lines={choice.nameless} noun={['contato', 'contatos']} />
      <SearchField label="Buscar contato" placeholder="Nome, telefone ou e-mail" onSearch={choice.setQuery} />
      <ChipBar>
        {(Object.keys(FILTERS) as ContactFilter[]).map((one) => (
          <Chip
            key={one}
            label={`${FILTERS[one]} (${lists[one].length})`}
            selected={one === filter}
            onPress={() => onFilter(one)}
          />
        ))}
      </ChipBar>
      {foundNew.length > 0 && (
        <Press
          role="checkbox"
          label={null}
          selected={allMarked}
          onPress={() =>
            mark(
              foundNew.map(({ id }) => id),
              !allMarked,
            )
          }
          style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 }}
        >
          <Box checked={allMarked} />
          <T weight="700">{allMarked ? 'Desmarcar todos' : `Marcar todos (${foundNew.length})`}</T>
        </Press>
      )}
      {found.length === 0 && (
        <EmptyState icon="search-outline" title="Nenhum contato aqui" text={emptyText(filter, query)} />
      )}
    </Screen>
  );
}

/**
 * The query goes before the filter: under "novos" a search without a hit must not claim that all
 * contacts are clients already. A query of spaces counts as none.
 */
function emptyText(filter: ContactFilter, query: string): string {
  if (query.trim()) return `Nada com “${query}”.`;
  return filter === 'novos' ? 'Todos os contatos já são clientes.' : 'Nenhum contato.';
}
