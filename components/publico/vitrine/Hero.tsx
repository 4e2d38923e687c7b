/*
 * Draws the top card of the storefront: portrait, name, facts, highlights, the main button to book
 * and the smaller ways of contact. Each fact that is absent or empty is left out, so a sparse
 * profile gives a shorter card and no gaps.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { WD_LONG } from '@/lib/format/weekdays';
import type { PublicStorefront } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { PageHost } from '../frame/PageHost';
import { Portrait } from '../frame/Portrait';

import { Contact } from './Contact';
import { OpenLine, Recommended, Stars } from './Facts';

/** Who the business is, and the ways to reach it. */
export function Hero({ slug, business }: { slug: string; business: PublicStorefront }) {
  // The host of the page does the moving: the button hands it a path, such as `/agendar/ana` for
  // the slug `ana`.
  const { open } = useContext(PageHost);
  const { c } = useTheme();
  // `hours` picks between two lines: with it, `OpenLine` tells whether the business is open now;
  // without it, the card lists the days from `open_days`. A rating with a count of 0 is not shown,
  // and the `!!` there keeps that 0 from being drawn as text.
  const { professional, profession, city, photo, rating, nps, hours, bio, highlights, open_days } = business;
  // Either part may be empty: a profession without a city stands alone, with no loose dot, and
  // with neither the line is dropped.
  const what = [profession, city].filter(Boolean).join(' · ');
  // Keeps the first three letters of each weekday name. No days at all give an empty string, for
  // which the line below shows a dash.
  const days = open_days.map((day) => WD_LONG[day]?.slice(0, 3)).join(', ');
  return (
    <Card style={{ alignItems: 'center' }}>
      <Portrait name={professional} photo={photo} size={112} />
      <T size={26} weight="800" heading={1} style={{ textAlign: 'center' }}>
        {professional}
      </T>
      {what !== '' && (
        <T tone="muted" style={{ textAlign: 'center' }}>
          {what}
        </T>
      )}
      {!!rating?.count && <Stars rating={rating} />}
      {nps && <Recommended nps={nps} />}
      {hours && <OpenLine business={business} />}
      {bio !== '' && <T style={{ textAlign: 'center' }}>{bio}</T>}
      {highlights.length > 0 && (
        <Row style={{ justifyContent: 'center' }}>
          {highlights.map((highlight) => (
            <View
              key={highlight}
              style={{
                maxWidth: '100%',
                paddingHorizontal: 10,
                paddingVertical: 5,
                borderRadius: 10,
                backgroundColor: c.accentSoft,
              }}
            >
              <T size={14} weight="700" style={{ textAlign: 'center' }}>{`✓ ${highlight}`}</T>
            </View>
          ))}
        </Row>
      )}
      {!hours && <T tone="muted">{`Atende: ${days || '—'}`}</T>}
      <Button
        icon="agenda"
        label="Agendar horário"
        onPress={() => open(`/agendar/${slug}`)}
        style={{ alignSelf: 'stretch' }}
      />
      <Contact slug={slug} business={business} />
    </Card>
  );
}
