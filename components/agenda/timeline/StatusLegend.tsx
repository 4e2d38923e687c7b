/*
 * Draws a chip for each status of the panel, in the colours that statusStyle also gives the blocks
 * of the timeline. The chips are built once and then put either into a group that wraps or into a
 * line that scrolls sideways. Both carry the same testID, so a test finds the legend in either
 * form.
 */
import { ScrollView, Text, View, type ViewStyle } from 'react-native';

import { SIDE } from '@/components/ui';
import { PANEL_LABEL, PANEL_STATUSES, statusStyle, type PanelStatus } from '@/lib/agenda/atendimento/status';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useTextScale } from './grid';

type Props = {
  /** How many visits stand where. */
  counts?: Partial<Record<PanelStatus, number>>;
  /** Keeps to one line, which scrolls sideways from edge to edge of the screen. */
  scroll?: boolean;
};

/** What the colours of the timeline mean. */
export function StatusLegend({ counts, scroll }: Props) {
  const { c, isDark, sp } = useTheme();
  // The chips grow with the scale of the timeline, while the side margins further down follow the
  // spacing of the theme.
  const f = useTextScale();
  const colors = statusStyle(c, isDark);
  const row: ViewStyle = { flexDirection: 'row', gap: f(6) };

  // Given `counts`, a status that is missing there shows 0; without `counts` the chips have no
  // number at all.
  const chips = PANEL_STATUSES.map((status) => {
    const { fg, bg } = colors[status];
    const text = { color: fg, fontSize: f(12), lineHeight: f(16) };
    return (
      <View
        key={status}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: f(5),
          paddingHorizontal: f(9),
          paddingVertical: f(4),
          borderRadius: 999,
          backgroundColor: bg,
        }}
      >
        <View style={{ width: f(8), height: f(8), borderRadius: f(4), backgroundColor: fg }} />
        {counts && (
          <Text allowFontScaling={false} style={[text, { fontWeight: '800' }]}>
            {counts[status] ?? 0}
          </Text>
        )}
        <Text allowFontScaling={false} style={[text, { fontWeight: '600' }]}>
          {PANEL_LABEL[status]}
        </Text>
      </View>
    );
  });

  if (!scroll) {
    return (
      <View
        role="group"
        aria-label="Legenda das cores"
        testID="legenda-estados"
        style={[row, { flexWrap: 'wrap' }]}
      >
        {chips}
      </View>
    );
  }
  // The negative margin takes the line out to the edges of the screen, and the same amount of
  // padding inside puts the first chip back in line with the rest. `flexGrow: 0` keeps the
  // scroller from taking spare height.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="group"
      aria-label="Legenda das cores, role para o lado para ver todas"
      testID="legenda-estados"
      style={{ flexGrow: 0, marginHorizontal: -sp(SIDE) }}
      contentContainerStyle={[row, { paddingHorizontal: sp(SIDE) }]}
    >
      {chips}
    </ScrollView>
  );
}
