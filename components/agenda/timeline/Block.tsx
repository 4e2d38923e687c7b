import { memo } from 'react';
import { Text, View } from 'react-native';

import { Press } from '@/components/ui';
import { whatFits } from '@/components/ui/textWidth';
import { PANEL_LABEL, statusStyle } from '@/lib/agenda/atendimento/status';
import type { DayItem } from '@/lib/agenda/dayItems';
import { fmtMin } from '@/lib/agenda/horarios/minutes';
import type { Lane } from '@/lib/agenda/lanes';
import { shortName } from '@/lib/agenda/painel/panelTexts';
import { durOf, MIDNIGHT, startOf } from '@/lib/agenda/timeline';
import { firstName } from '@/lib/format/names';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { topOf, type Grid } from './grid';

export type BlockLook = { shortNames?: boolean; hideService?: boolean };

type Props = BlockLook &
  Lane & {
    grid: Grid;
    item: DayItem;
    /** Of its column. */
    width: number;
    /** Whoever is to be served next. */
    isNext: boolean;
    /** Only told on the day itself. */
    late: boolean;
    onPress: (item: DayItem) => void;
  };

/** A visit on the timeline, as tall as it is long, in the colours of where it stands. */
export const Block = memo(function Block(props: Props) {
  const { grid, item, width, lane, of, isNext, late, onPress, shortNames, hideService } = props;
  const { c, isDark } = useTheme();
  const { a, st, client } = item;
  const { f, ppm } = grid;
  const { fg, bg } = statusStyle(c, isDark)[st];
  const [start, minutes] = [startOf(item), durOf(item)];
  // One that goes on after midnight ends with the day.
  const height = Math.max(f(30), Math.min(minutes, grid.end - start) * ppm - 3);
  const isOver = st === 'concluido' || st === 'faltou';
  const name = client?.name ?? 'Cliente';
  const room = width / of - f(24);
  const names = [name, shortName(name), firstName(name)].slice(shortNames ? 1 : 0);
  const state = late ? 'ATRASADO' : PANEL_LABEL[st].toUpperCase();
  const hours = `${a.time}–${fmtMin((start + minutes) % MIDNIGHT)}`;

  return (
    <Press
      testID={`bloco-${a.time}`}
      label={`${a.time}, ${name}, ${a.service}, ${PANEL_LABEL[st]}${late ? ', atrasado' : ''}. Toque para mudar o estado.`}
      onPress={() => onPress(item)}
      shrinkTo={0.985}
      style={{
        position: 'absolute',
        top: topOf(start, grid) + 1.5,
        left: `${(100 * lane) / of}%`,
        right: `${100 - (100 * (lane + 1)) / of}%`,
        marginHorizontal: 1,
        height,
        zIndex: isNext ? 2 : 1,
        flexDirection: 'row',
        overflow: 'hidden',
        borderRadius: f(10),
        borderWidth: isNext ? 2 : 1,
        borderStyle: late && !isNext ? 'dashed' : 'solid',
        borderColor: isNext ? c.accentInk : late ? c.danger : `${fg}55`,
        // The tint is thin: without a ground of its own the lines of the slots would show through.
        backgroundColor: c.surface,
        opacity: isOver ? 0.78 : 1,
      }}
    >
      <View style={{ width: f(5), backgroundColor: fg }} />
      <View
        style={{
          flex: 1,
          justifyContent: height < f(46) ? 'center' : 'flex-start',
          paddingHorizontal: f(8),
          paddingVertical: height < f(46) ? 0 : f(5),
          backgroundColor: bg,
        }}
      >
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={{
            color: c.text,
            fontSize: f(14),
            lineHeight: f(18),
            fontWeight: '800',
            textDecorationLine: st === 'faltou' ? 'line-through' : 'none',
          }}
        >
          {whatFits(names, f(14.5), room)}
        </Text>
        {height >= f(40) && (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={{ color: c.muted, fontSize: f(12), lineHeight: f(16), fontVariant: ['tabular-nums'] }}
          >
            {whatFits([hours, a.time], f(12), room) + (hideService || of > 1 ? '' : ` · ${a.service}`)}
          </Text>
        )}
        {height >= f(60) && (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={{
              marginTop: f(3),
              color: late ? c.danger : fg,
              fontSize: f(11),
              lineHeight: f(14),
              fontWeight: '800',
              letterSpacing: 0.6,
            }}
          >
            {/* Its colour tells it where there is no room for the word. */}
            {whatFits([state, ''], f(12), room)}
          </Text>
        )}
      </View>
    </Press>
  );
}, isSame);

/** Minutes pass for all visits of the day; only what can be seen of them draws a block again. */
function isSame(was: Props, is: Props): boolean {
  const [a, b] = [was.item, is.item];
  const keys = Object.keys(is) as (keyof Props)[];
  return (
    a.a === b.a &&
    a.st === b.st &&
    a.client === b.client &&
    keys.every((key) => key === 'item' || was[key] === is[key])
  );
}
