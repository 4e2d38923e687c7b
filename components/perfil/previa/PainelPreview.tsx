/*
 * Draws the front-desk panel in small: a header above a row with PainelSide and PainelGrid, where
 * switches in style.painel decide what shows. The frame has the shape of a 1280 by 800 screen, so
 * a width of 640 gives a height of 400 and a scale of 0.5. That scale is multiplied by the
 * density, which therefore resizes texts and spaces but not the frame.
 */
import { View } from 'react-native';

import { densityScale, fillText } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MiniLogo, MiniText, useMini } from './Mini';
import { PainelGrid } from './PainelGrid';
import { PainelSide } from './PainelSide';
import { PreviewFrame, type PreviewProps } from './PreviewFrame';

/** The panel at the front desk, on a tablet that lies on its side, with made-up clients. */
export const PainelPreview = ({ business, ...frame }: PreviewProps) => (
  <PreviewFrame
    {...frame}
    height={Math.round(0.625 * frame.width)}
    scale={(frame.width / 1280) * densityScale(frame.style.painel.density)}
    label="Prévia do painel"
    testID="previa-painel"
  >
    {(style) => <PainelMini style={style} business={business} />}
  </PreviewFrame>
);

function PainelMini({ style, business }: { style: PageStyle; business: string }) {
  // With both off, the side column is left out and the grid takes the whole row. With either on,
  // the two share the row 4 to 7 through their flex values.
  const { proximo, fila } = style.painel;
  const mini = useMini();
  return (
    <View style={{ flex: 1, padding: mini(24), gap: mini(18) }}>
      <Header style={style} business={business} />
      <View style={{ flex: 1, flexDirection: 'row', gap: mini(18) }}>
        {(proximo || fila) && <PainelSide style={style} />}
        <PainelGrid style={style} />
      </View>
    </View>
  );
}

/**
 * Without the clock, the title grows from 18 to 30 and is drawn even with no headline, falling
 * back to the business name so that the header keeps a heading. With the clock, it appears only
 * for a style that has a headline.
 */
function Header({ style, business }: { style: PageStyle; business: string }) {
  const { c } = useTheme();
  const mini = useMini();
  const { clock } = style.painel;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: mini(20) }}>
      <MiniLogo logo={style.logo} height={52} most={200} />
      {clock && (
        <MiniText size={46} weight="900">
          10:42
        </MiniText>
      )}
      <View style={{ flex: 1 }}>
        {(style.headline || !clock) && (
          <MiniText size={clock ? 18 : 30}>{fillText(style.headline, business) || business}</MiniText>
        )}
        <MiniText size={16} color={c.muted}>
          Sábado, 21 de novembro
        </MiniText>
      </View>
      <View
        style={{
          paddingHorizontal: mini(14),
          paddingVertical: mini(6),
          borderRadius: mini(20),
          backgroundColor: c.greenSoft,
        }}
      >
        <MiniText size={14} color={c.green}>
          ● Ao vivo
        </MiniText>
      </View>
    </View>
  );
}
