/*
 * Loads the accounts behind a share token and lets the accountant move between their months. The
 * answer passes through sharedMonths, one month is picked from the result, and that same month
 * feeds the cards and the downloads, so they cannot disagree. The only state of its own is the
 * position the reader tapped. While loading or offline a card says so, and an answer without a
 * month is shown as an unavailable link.
 */
import { useCallback, useMemo, useState } from 'react';

import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { fmtMoment } from '@/lib/format/dates';
import { monthCaption } from '@/lib/format/months';
import type { PublicAccounts } from '@/lib/publico/answers';
import { ask } from '@/lib/publico/ask';
import { sharedMonths } from '@/lib/publico/sharedMonths';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Choice } from '../frame/Choice';
import { ClosedCard } from '../frame/ClosedCard';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PageHeading } from '../frame/PageHeading';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { Downloads } from './Downloads';
import { MeiCard, MonthCard } from './MonthCards';

/** /contabil/<token>: a business's months, for its accountant to read. */
export default function PublicAccountant({ id: token }: PageProps) {
  // Stays the same function between renders until the token changes, so useRecord is handed a new
  // loader only for another link.
  const load = useCallback(() => ask('get_accountant_share', { p_token: token }), [token]);
  const { record, found: accounts, retry } = useRecord(load);
  // A position in months, or null until the reader taps. The default is worked out during render
  // instead of being stored here, because the months are not known when the page first mounts.
  const [chosen, setChosen] = useState<number | null>(null);
  // Until the answer is there this passes undefined, and the list must then come out without
  // failing. With nothing chosen the lookup below reads index -1, which no array has, so it falls
  // to the first month that has rows, and to the first month of all if none has. An empty list
  // leaves month undefined.
  const months = useMemo(() => sharedMonths(accounts?.data), [accounts]);
  // On the first days of a month there is nothing to see in it yet.
  const month = months[chosen ?? -1] ?? months.find(({ rows }) => rows.length > 0) ?? months[0];
  // typeof null is 'object' too, so an answer of null also reaches the card for an unavailable
  // link, as does one without months. The MEI card needs a limit above 0, since a share of no
  // limit would mean nothing.
  return (
    <PublicPage wide title={CLIENT_PAGES.contabil.title(accounts)}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !month && (
        <ClosedCard title="Link indisponível">
          Este link foi revogado ou não existe. Peça um novo ao profissional.
        </ClosedCard>
      )}
      {accounts && month && (
        <>
          <Heading accounts={accounts} />
          <Row>
            {months.map(({ summary }, place) => (
              <Choice
                key={summary.month}
                radio
                label={monthCaption(summary.month)}
                selected={months[place] === month}
                onPress={() => setChosen(place)}
              />
            ))}
          </Row>
          <MonthCard month={month} />
          {month.summary.meiLimit > 0 && <MeiCard month={month.summary} />}
          <Downloads month={month} professional={accounts.professional} />
          <T size={13} tone="muted">
            Valores informados pelo próprio profissional no app Velmora. Não substitui escrituração contábil.
          </T>
        </>
      )}
    </PublicPage>
  );
}

/**
 * An empty profession leaves out its separator as well, so the line starts directly with
 * "Atualizado em". With one it reads "Barbeiro · Atualizado em …".
 */
function Heading({ accounts: { professional, profession, updated_at } }: { accounts: PublicAccounts }) {
  return (
    <PageHeading kicker="RELATÓRIOS PARA O CONTADOR · SÓ LEITURA" title={professional}>
      {`${profession && `${profession} · `}Atualizado em ${fmtMoment(new Date(updated_at))}`}
    </PageHeading>
  );
}
