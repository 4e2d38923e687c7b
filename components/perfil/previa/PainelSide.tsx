/*
 * Draws the side column of the panel preview: a card for the visit in service, then optional ones
 * for the next client and the arrival queue. The visits are the same samples that PainelGrid
 * draws, so both sides show the same people. The privacy and services switches are applied in two
 * small helpers that the cards share.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { statusStyle } from '@/lib/agenda/atendimento/status';
import { shortName } from '@/lib/agenda/painel/panelTexts';
import { publicName } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { PREVIEW_VISITS, type PreviewVisit } from '@/lib/perfil/previewVisits';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MiniText, useMini } from './Mini';

/**
 * Depends on the order of PREVIEW_VISITS: the first entry is skipped and the next three fill the
 * cards. Reordering that list changes who appears as being served.
 */
const [, NOW, NEXT, WAITING] = PREVIEW_VISITS;

/** Who is being served, who comes next and who waits. */
export function PainelSide({ style }: { style: PageStyle }) {
  const { c, isDark } = useTheme();
  const mini = useMini();
  const { proximo, fila, services, privacy } = style.painel;
  // Taken by status name and not from the sample visits, so the colours follow the role of a card,
  // whatever status its visit has.
  const { atendimento, chegou } = statusStyle(c, isDark);
  // The same surface as the columns of PainelGrid, so that both halves look alike over a photo.
  const surface = style.bg ? `${c.surface}E6` : c.surface;
  const nameOf = ({ name }: PreviewVisit) => publicName(name, privacy, shortName);
  const about = ({ time, service }: PreviewVisit) => (services ? `${time} · ${service}` : time);

  return (
    <View style={{ flex: 4, gap: mini(14) }}>
      <Card color={surface} border={atendimento.fg} tint={atendimento.bg}>
        <MiniText size={13} color={atendimento.fg}>
          EM ATENDIMENTO
        </MiniText>
        <MiniText size={26}>{nameOf(NOW)}</MiniText>
        <MiniText size={15} color={c.muted}>
          {about(NOW)}
        </MiniText>
      </Card>
      {proximo && (
        <Card color={surface} border={c.accentInk}>
          <MiniText size={14} color={c.accentInk}>
            PRÓXIMO CLIENTE
          </MiniText>
          <MiniText size={38} weight="900">
            {nameOf(NEXT)}
          </MiniText>
          <MiniText size={19}>{about(NEXT)}</MiniText>
          <View
            style={{
              alignItems: 'center',
              marginTop: mini(8),
              paddingVertical: mini(12),
              borderRadius: mini(14),
              backgroundColor: c.accent,
            }}
          >
            <MiniText size={24} color={c.onAccent}>
              Chegou
            </MiniText>
          </View>
        </Card>
      )}
      {fila && (
        <Card color={surface} border={c.border}>
          <MiniText size={14} color={chegou.fg}>
            FILA DE CHEGADA · 1
          </MiniText>
          <MiniText size={18}>{nameOf(WAITING)}</MiniText>
        </Card>
      )}
    </View>
  );
}

type CardProps = { color: string; border: string; tint?: string; children: ReactNode };

/**
 * Two layers, so that the tint is painted over the surface colour instead of replacing it; without
 * a tint the surface shows through. Both have the same radius, which keeps the tint inside the
 * rounded corners.
 */
function Card({ color, border, tint, children }: CardProps) {
  const mini = useMini();
  const borderRadius = mini(20);
  return (
    <View style={{ borderRadius, borderWidth: 1, borderColor: border, backgroundColor: color }}>
      <View style={{ padding: mini(16), gap: mini(2), borderRadius, backgroundColor: tint }}>{children}</View>
    </View>
  );
}
