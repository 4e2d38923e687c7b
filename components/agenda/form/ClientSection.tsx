/*
 * Shows one of two views, depending on whether `form.clientId` leads to a known client. Without
 * one, the typed query narrows the clients to chips, and `QuickClient` gets the same query and
 * matches to make somebody new. Both ways end in `choose`, which writes the client into the form
 * and so brings up the other view. "Trocar" empties the id and leads back to the search.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { QuickClient } from '@/components/clientes/QuickClient';
import { Avatar, Chip, Field, Row, Section, T } from '@/components/ui';
import { useSearchPlace } from '@/components/ui/InSight';
import { withClient } from '@/lib/agenda/atendimento/visitForm';
import { chipName } from '@/lib/agenda/chipName';
import { indexChoice, isNewName } from '@/lib/clientes/clientSearch';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { parseMoney } from '@/lib/format/money';
import { searchIndex } from '@/lib/format/searchIndex';

import type { VisitFormState } from './useVisitForm';

/** Who is coming: found by name, or made here. */
export function ClientSection({ form, errors, refused, type, input }: VisitFormState) {
  const { clients, clientById } = useData();
  const [query, setQuery] = useState('');
  const { box, ...place } = useSearchPlace(query);
  const chosen = clientById(form.clientId);
  // Returns only after all the hooks have run, so their order stays the same when a client is
  // chosen or dropped.
  if (chosen) {
    return (
      <Section title="Cliente">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <Avatar name={chosen.name} size={44} />
          <T size={18} weight="800" numberOfLines={3} style={{ flex: 1, minWidth: 0 }}>
            {chosen.name}
          </T>
          <Chip label="Trocar" onPress={() => type({ clientId: '' })} />
        </View>
      </Section>
    );
  }

  const found = searchIndex(clients, indexChoice(clients), query);
  // Only twelve chips are drawn, and `chipName` is given just these to name them among.
  // `isNewName` and `QuickClient` get the whole of `found`, so a match beyond the twelfth still
  // counts.
  const listed = found.slice(0, 12);
  const choose = (client: Client) => {
    // Empties the search, so that "Trocar" later begins with a blank field and not with the old
    // query.
    setQuery('');
    // While a new client is being saved, the person types on.
    type((now) => withClient(now, client));
  };
  return (
    <Section title="Cliente">
      <View ref={box}>
        <Field
          // Somebody new is made below, where a refused form leads then.
          ref={isNewName(query, found) ? undefined : input('clientId')}
          error={errors.clientId}
          {...place}
          label="Buscar cliente"
          placeholder="Nome ou telefone"
          autoCapitalize="words"
          value={query}
          onChangeText={setQuery}
        />
      </View>
      <Row>
        {listed.map((client) => (
          <Chip key={client.id} label={chipName(client, listed)} onPress={() => choose(client)} />
        ))}
      </Row>
      <QuickClient
        typed={query}
        found={found}
        refused={errors.clientId ? refused : 0}
        usual={{ service: form.service.trim(), avgValue: parseMoney(form.value) ?? 0 }}
        onSaved={choose}
      />
    </Section>
  );
}
