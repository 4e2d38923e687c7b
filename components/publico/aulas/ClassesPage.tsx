import { useCallback } from 'react';

import { T } from '@/components/ui/T';
import { ask } from '@/lib/publico/ask';
import { useBrand } from '@/lib/publico/usePageStyle';
import { useRecord } from '@/lib/publico/useRecord';

import { Card } from '../frame/Card';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pages';

import { ClassChoice } from './ClassChoice';

/** /aulas/<slug>: the group classes of the next days, to book a place in one. */
export default function ClassesPage({ id: slug }: PageProps) {
  useBrand(slug);
  const load = useCallback(() => ask('get_public_classes', { p_slug: slug }), [slug]);
  const { record, retry } = useRecord(load);
  const offer = typeof record === 'object' ? record.found : null;
  return (
    <PublicPage title="Aulas · Velmora">
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !offer && (
        <Card>
          <T size={20} weight="800" heading={1}>
            Agenda indisponível
          </T>
          <T tone="muted">Esta agenda de aulas não está aberta. Confira o link ou fale com o profissional.</T>
        </Card>
      )}
      {offer && <ClassChoice slug={slug} offer={offer} />}
    </PublicPage>
  );
}
