import { useDeferredValue, useMemo, useState, type Ref } from 'react';
import { View, type TextInput } from 'react-native';

import { Chip, ErrorText, Field, InSight, Row, T } from '@/components/ui';
import { useSearchPlace } from '@/components/ui/InSight';
import { chipName } from '@/lib/agenda/chipName';
import { indexChoice } from '@/lib/clientes/clientSearch';
import { useData } from '@/lib/data/records/DataProvider';
import { firstWords } from '@/lib/format/names';
import { searchIndex } from '@/lib/format/searchIndex';

import { QuickClient } from './QuickClient';

/** More than these would hide the form below. */
const SHOWN = 12;

type Props = {
  /** Id of the chosen client, or the empty text. */
  value: string;
  onChange: (id: string) => void;
  label?: string;
  /** Ids of those who are there already. */
  without?: readonly string[];
  /** Whether somebody new can be made here: where no other screen may be for clients. */
  adds?: boolean;
  /** Why a form without a client was refused, and what leads there. */
  error?: string;
  ref?: Ref<TextInput>;
  /** Hears what is typed to find somebody, and what stood there before. */
  onSearch?: (typed: string, before: string) => void;
};

/** Ties what a form is about to one of the clients. */
export function ClientPicker({
  value,
  onChange,
  label = 'Cliente',
  without = [],
  adds = false,
  onSearch,
  ...field
}: Props) {
  const { clients, clientById } = useData();
  const [query, setQuery] = useState('');
  const searched = useDeferredValue(query);
  const { box, ...place } = useSearchPlace(query);
  const matching = useMemo(() => searchIndex(clients, indexChoice(clients), searched), [clients, searched]);
  const found = matching.filter(({ id }) => !without.includes(id)).slice(0, SHOWN);

  const chosen = clientById(value);
  if (chosen) {
    return (
      <>
        <Row style={{ marginBottom: 12 }}>
          <T weight="700">{chosen.name}</T>
          <Chip label="Trocar" onPress={() => onChange('')} />
        </Row>
        {field.error && (
          <InSight news={field.error}>
            <ErrorText text={field.error} />
          </InSight>
        )}
      </>
    );
  }
  const search = (typed: string) => {
    onSearch?.(typed, query);
    setQuery(typed);
  };
  const choose = (id: string) => {
    onChange(id);
    search('');
  };
  return (
    <>
      <View ref={box}>
        <Field
          {...field}
          {...place}
          label={label}
          placeholder="Buscar por nome ou telefone"
          value={query}
          onChangeText={search}
        />
      </View>
      <Row style={{ marginBottom: adds ? 0 : 12 }}>
        {found.map((client) => (
          <Chip
            key={client.id}
            label={chipName(client, found, firstWords)}
            onPress={() => choose(client.id)}
          />
        ))}
      </Row>
      {adds && (
        <View style={{ marginBottom: 12 }}>
          <QuickClient typed={searched} found={matching} onSaved={({ id }) => choose(id)} />
        </View>
      )}
    </>
  );
}
