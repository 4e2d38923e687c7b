/*
 * Searches the public directory by text, city and profession, and lists the matches with a button
 * for more. The three filters live here and go to useDirectory on each render, which hands back
 * the entries so far and a first answer that carries the total and the professions to choose from.
 * Each match is drawn by Entry.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { counted } from '@/lib/format/words';
import { useDirectory } from '@/lib/publico/useDirectory';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Button } from '../frame/Button';
import { Choice } from '../frame/Choice';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { Entry } from './Entry';

/** /diretorio: businesses that want to be found. */
export default function DirectoryPage({ query }: PageProps) {
  // The query only gives the filters their starting values, so a link such as
  // /diretorio?cidade=Salvador opens with the city filled in. Later typing changes this state and
  // leaves the address alone.
  const [q, setQ] = useState(query.q ?? '');
  const [city, setCity] = useState(query.cidade ?? '');
  // An empty string means no filter by profession, which is what "Todas" sets and what marks it as
  // selected.
  const [profession, setProfession] = useState(query.prof ?? '');
  // load is called with the number of entries already shown to get the next ones, and with no
  // argument to try again after being offline. With 20 entries on screen out of 45, "Ver mais"
  // calls load(20).
  const { first, entries, offline, loading, load } = useDirectory({ q, city, profession });
  // Counts as 0 before the first answer, which keeps "Ver mais" away because 0 < 0 is false. The
  // sentence about nobody being found waits for first itself, so it does not appear while loading.
  const total = first?.total ?? 0;
  // At most 20 professions are offered, and tapping the selected one clears it just as "Todas"
  // does. The loading card is only for the first answer; after that the list stays in place and
  // the button shows the progress.
  return (
    <PublicPage wide title={CLIENT_PAGES.diretorio.title()} description={CLIENT_PAGES.diretorio.text}>
      <T size={26} weight="800" heading={1}>
        Encontre um profissional
      </T>
      <T tone="muted">
        Profissionais que usam o Velmora e escolheram aparecer aqui. Toque para ver a vitrine e agendar.
      </T>
      <View>
        <Field
          label="Buscar"
          placeholder="Nome ou serviço"
          autoCapitalize="none"
          value={q}
          onChangeText={setQ}
        />
        <Field label="Cidade ou bairro" placeholder="Ex.: Salvador" value={city} onChangeText={setCity} />
      </View>
      {!!first?.professions.length && (
        <Row>
          <Choice label="Todas" selected={profession === ''} onPress={() => setProfession('')} />
          {first.professions.slice(0, 20).map((name) => (
            <Choice
              key={name}
              label={name}
              selected={profession === name}
              onPress={() => setProfession(profession === name ? '' : name)}
            />
          ))}
        </Row>
      )}
      {offline && <OfflineCard onRetry={() => void load()} />}
      {loading && !first && <LoadingCard />}
      {first && (
        <T weight="700" accessibilityLiveRegion="polite">
          {total === 0 ? 'Nenhum profissional encontrado.' : counted(total, 'profissional', 'profissionais')}
        </T>
      )}
      {entries.map((entry) => (
        <Entry key={entry.slug} entry={entry} />
      ))}
      {entries.length < total && (
        <Button
          variant="secondary"
          label="Ver mais"
          loading={loading}
          onPress={() => void load(entries.length)}
        />
      )}
      <T size={14} tone="muted">
        É profissional? Use o Velmora grátis e apareça aqui: Ajustes › Vitrine › “Aparecer no diretório”.
      </T>
    </PublicPage>
  );
}
