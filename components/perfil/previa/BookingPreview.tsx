/*
 * Draws the booking page in small, from a page style and the services of the business.
 * BookingPreview sets the proportions and scale, PreviewFrame applies the theme and hands back a
 * style whose pictures can be shown, and BookingMini lays out the page with it. The parts get no
 * size as a prop: useMini reads the scale from context, so outside the frame they would come out
 * at full size.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { cardOver } from '@/components/publico/frame/Card';
import { brl } from '@/lib/format/money';
import { fillText } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MiniLogo, MiniText, useMini } from './Mini';
import { PreviewFrame, type PreviewProps } from './PreviewFrame';

interface Offer {
  name: string;
  price: number;
}

/**
 * The frame's size follows from its width alone: 195 wide gives a height of 390 and a scale of 195
 * / 390 = 0.5, so a padding of 20 is drawn as 10.
 */
type Props = PreviewProps & { profession: string | null; services: Offer[] };

/**
 * Used only while the business has no services, so that the list is not empty. Real services are
 * never mixed with these, and at most the first three are shown.
 */
const SAMPLES: Offer[] = [
  { name: 'Corte', price: 45 },
  { name: 'Barba', price: 35 },
  { name: 'Corte + barba', price: 70 },
];

/** What clients see first when they open the booking page on their phone. */
export const BookingPreview = ({ business, profession, services, ...frame }: Props) => (
  <PreviewFrame
    {...frame}
    height={Math.round(2 * frame.width)}
    scale={frame.width / 390}
    label="Prévia da página de agendamento"
    testID="previa-agendar"
  >
    {(style) => (
      <BookingMini
        style={style}
        business={business}
        profession={profession}
        offers={(services.length > 0 ? services : SAMPLES).slice(0, 3)}
      />
    )}
  </PreviewFrame>
);

/**
 * The style here is the one handed back by the frame, not the one given to BookingPreview. There
 * are one to three offers, thanks to the samples.
 */
type MiniProps = { style: PageStyle; business: string; profession: string | null; offers: Offer[] };

function BookingMini({ style, business, profession, offers }: MiniProps) {
  // Read below PreviewFrame on purpose: its theme override gives the colours of the previewed
  // page, while a hook in BookingPreview would get those of the app around it.
  const { c } = useTheme();
  const mini = useMini();
  return (
    <View style={{ flex: 1, padding: mini(20), gap: mini(16) }}>
      <MiniText size={13} color={c.muted}>
        Velmora
      </MiniText>
      <Greeting style={style} business={business} />
      <Card style={style}>
        <MiniText size={12} color={c.muted}>
          AGENDAR COM
        </MiniText>
        <MiniText size={22}>{business}</MiniText>
        {!!profession && (
          <MiniText size={14} color={c.muted}>
            {profession}
          </MiniText>
        )}
      </Card>
      <Card style={style}>
        <MiniText size={15}>1. Serviço</MiniText>
        {offers.map((offer, place) => (
          <OfferRow key={place} {...offer} selected={place === 0} />
        ))}
        <View
          style={{
            alignItems: 'center',
            marginTop: mini(4),
            paddingVertical: mini(14),
            borderRadius: mini(14),
            backgroundColor: c.accent,
          }}
        >
          <MiniText size={16} weight="900" color={c.onAccent}>
            Escolher horário
          </MiniText>
        </View>
      </Card>
    </View>
  );
}

/**
 * Logo, headline and welcome text, each left out by itself when missing. Both texts pass through
 * fillText with the business name before they are drawn.
 */
function Greeting({ style, business }: Pick<MiniProps, 'style' | 'business'>) {
  const mini = useMini();
  const { logo, headline, welcome } = style;
  // With nothing to greet with, a thin spacer stays as a child of the column, so the column's gap
  // still applies above and below it.
  if (!logo && !headline && !welcome) return <View style={{ height: mini(4) }} />;
  const centred = { textAlign: 'center' } as const;
  return (
    <View style={{ alignItems: 'center', gap: mini(10) }}>
      <MiniLogo logo={logo} height={72} most={220} />
      {headline && (
        <MiniText size={26} weight="900" lines={3} style={centred}>
          {fillText(headline, business)}
        </MiniText>
      )}
      {welcome && (
        <MiniText size={14} weight="600" lines={6} style={[centred, { opacity: 0.9 }]}>
          {fillText(welcome, business)}
        </MiniText>
      )}
    </View>
  );
}

/**
 * BookingMini selects the first offer only, which shows the accent look of a chosen service. The
 * name takes the free width and so pushes the price to the right edge.
 */
function OfferRow({ name, price, selected }: Offer & { selected: boolean }) {
  const { c } = useTheme();
  const mini = useMini();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: mini(8),
        padding: mini(12),
        borderRadius: mini(14),
        borderWidth: 1,
        borderColor: selected ? c.accentInk : c.border,
        backgroundColor: selected ? c.accentSoft : undefined,
      }}
    >
      <MiniText size={15} style={{ flex: 1 }}>
        {name}
      </MiniText>
      <MiniText size={15}>{brl(price)}</MiniText>
    </View>
  );
}

/**
 * Needs the page style because cardOver works out the background from both the theme and the
 * style. The border skips mini and stays 1 wide at every scale.
 */
function Card({ style, children }: { style: PageStyle; children: ReactNode }) {
  const { c } = useTheme();
  const mini = useMini();
  return (
    <View
      style={{
        gap: mini(10),
        padding: mini(18),
        borderRadius: mini(24),
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: cardOver(c, style),
      }}
    >
      {children}
    </View>
  );
}
