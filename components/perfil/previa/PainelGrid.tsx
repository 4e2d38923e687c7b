/*
 * Draws the schedule of the panel preview: hour labels, one or two empty columns, sample visits
 * and a line for the current time. Labels, visits and line are placed by the same sum, TOP plus
 * the hours since 09:00 times HOUR, so they line up only while they share it. The visits lie
 * absolutely over the row of columns, not inside them.
 */
import { View } from 'react-native';

import { statusStyle } from '@/lib/agenda/atendimento/status';
import { shortName } from '@/lib/agenda/painel/panelTexts';
import { publicName } from '@/lib/perfil/pageLook';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { PREVIEW_VISITS, type PreviewVisit } from '@/lib/perfil/previewVisits';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MiniText, useMini } from './Mini';

/**
 * The first entry must match the 9 that Visit subtracts from its hour.
 */
const HOURS = ['09:00', '10:00', '11:00', '12:00'];
/**
 * Height of an hour before scaling. The time line sits at 1.7 hours, that is 09:00 plus 1 h 42
 * min, which agrees with the 10:42 on the clock in PainelPreview.
 */
const HOUR = 120;
const TOP = 10;
/** Room for the hours, left of the visits. */
const LABELS = 60;

/** The morning of one person of the team, or of two side by side. */
export function PainelGrid({ style }: { style: PageStyle }) {
  const { c } = useTheme();
  const mini = useMini();
  // Over a photo the columns get the alpha E6, about 90% opaque, so that a little of it shows
  // through. Appending two digits works only on a six-digit hex colour.
  const surface = style.bg ? `${c.surface}E6` : c.surface;
  const column = { flex: 1, borderRadius: mini(20), backgroundColor: surface };
  return (
    <View style={{ flex: 7, overflow: 'hidden' }}>
      {HOURS.map((hour, place) => (
        <MiniText
          key={hour}
          size={13}
          color={c.muted}
          style={{ position: 'absolute', top: mini(TOP + place * HOUR) }}
        >
          {hour}
        </MiniText>
      ))}
      <View style={{ flex: 1, flexDirection: 'row', gap: mini(8), marginLeft: mini(LABELS) }}>
        <View style={column} />
        {style.painel.columns && <View style={column} />}
        {PREVIEW_VISITS.map((visit) => (
          <Visit key={visit.time} visit={visit} {...style.painel} />
        ))}
      </View>
      <View
        style={{
          position: 'absolute',
          top: mini(TOP + 1.7 * HOUR),
          left: mini(50),
          right: 0,
          height: 2,
          backgroundColor: c.danger,
        }}
      />
    </View>
  );
}

type Props = { visit: PreviewVisit; services: boolean; privacy: boolean };

function Visit({ visit, services, privacy }: Props) {
  const { c, isDark } = useTheme();
  const mini = useMini();
  const { fg, bg } = statusStyle(c, isDark)[visit.status];
  // A visit at 10:30 gives 10 and 30, so its top is 10 + (1 + 0.5) * 120 = 190 before scaling.
  // With halfHours at 2 it is 120 high, scaled, less 3 that leave a gap before the next one.
  const [hour = 0, minute = 0] = visit.time.split(':').map(Number);
  return (
    <View
      style={{
        position: 'absolute',
        top: mini(TOP + (hour - 9 + minute / 60) * HOUR),
        left: visit.column === 0 ? mini(6) : '51%',
        width: '48%',
        height: mini((visit.halfHours * HOUR) / 2) - 3,
        overflow: 'hidden',
        paddingHorizontal: mini(12),
        paddingVertical: mini(8),
        borderRadius: mini(12),
        borderWidth: 1,
        borderColor: `${fg}55`,
        borderLeftWidth: Math.max(2, mini(5)),
        borderLeftColor: fg,
        backgroundColor: bg,
      }}
    >
      <MiniText size={14} weight="900">
        {publicName(visit.name, privacy, shortName)}
      </MiniText>
      <MiniText size={12} color={c.muted}>
        {services ? `${visit.time} · ${visit.service}` : visit.time}
      </MiniText>
    </View>
  );
}
