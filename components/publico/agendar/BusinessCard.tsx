/*
 * Introduces the business above the booking steps, in one of two layouts. A page with its own logo
 * or headline gets a small centred card; any other gets the full one with portrait, name and
 * profession. Both contain the rating and the link to the full page. How that link opens is up to
 * the surrounding `PageHost`.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { Fill } from '@/components/ui/Fill';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { fillText } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { ratingLabel } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { Icon } from '../frame/Icon';
import { PageHost } from '../frame/PageHost';
import { Portrait } from '../frame/Portrait';

type Props = { slug: string; agenda: PublicAgenda; ps?: PageStyle | null };

/** Who is booked. Below a logo or a headline of the business it says only what those don't. */
export function BusinessCard({ slug, agenda, ps }: Props) {
  // Taken from the context, so the card need not know whether it is in a browser or inside the
  // app.
  const { open } = useContext(PageHost);
  const { professional, profession, photo } = agenda;
  // Made once, since both layouts end with it.
  const more = (
    <Button small variant="ghost" label="Ver página completa" onPress={() => open(`/p/${slug}`)} />
  );

  if (ps?.logo || ps?.headline) {
    // The name is added only if the filled-in headline doesn't contain it. For "Ana Lima", the
    // headline "Agende com Ana Lima" is enough, while "Agende com Ana" still gets the name below.
    // Upper and lower case must match too.
    const isNamed = fillText(ps.headline, professional).includes(professional);
    return (
      <Card style={{ alignSelf: 'center', alignItems: 'center', maxWidth: '100%', gap: 2, padding: 8 }}>
        {!isNamed && <T weight="800">{professional}</T>}
        <Rating agenda={agenda} />
        {more}
      </Card>
    );
  }
  return (
    <Card>
      <Row gap={14}>
        <Portrait name={professional} photo={photo} />
        <Fill style={{ gap: 2 }}>
          <T size={12} weight="700" tone="muted" style={{ letterSpacing: 1 }}>
            AGENDAR COM
          </T>
          <T size={24} weight="800" heading={1}>
            {professional}
          </T>
          {!!profession && <T tone="muted">{profession}</T>}
          <Rating agenda={agenda} />
        </Fill>
      </Row>
      {more}
    </Card>
  );
}

function Rating({ agenda: { rating } }: { agenda: PublicAgenda }) {
  const { c } = useTheme();
  // A missing rating and one with a count of 0 are treated alike: no star and no text.
  if (!rating?.count) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
      <Icon filled name="star" color={c.warn} size={17} />
      <T size={14} weight="700" style={{ flexShrink: 1 }}>
        {ratingLabel(rating)}
      </T>
    </View>
  );
}
