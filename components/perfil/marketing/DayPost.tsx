/*
 * Draws one calendar day as a row to press, with the post idea and its picture below while it is
 * open. The component keeps no state: the parent says whether it is open and reacts to the press.
 * PostImage is mounted only while the day is open, so a closed day builds no picture.
 */
import { View } from 'react-native';

import { IdeaBlock } from '@/components/home/life/IdeaBlock';
import { Ico, Press, T } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import type { MarketingDay } from '@/lib/perfil/marketing/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PostImage } from './PostImage';

type Props = { day: MarketingDay; brand: string; open: boolean; onPress: () => void };

/** A day of the calendar; open, it shows its post and the picture for it. */
export function DayPost({ day, brand, open, onPress }: Props) {
  const { c, fs, sp } = useTheme();
  // When special is set, the badge takes the warning colours and the picture is tagged with
  // special instead of theme. The badge text is cut by position: the date from its ninth character
  // on, which in the form YYYY-MM-DD is the two-digit day, and the first three letters of the
  // weekday.
  const { date, weekday, theme, special, idea } = day;
  return (
    <View>
      <Press
        label={`${fmtShort(date)}, ${weekday}: ${idea.title}`}
        aria-expanded={open}
        onPress={onPress}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          paddingVertical: sp(8),
          borderRadius: 12,
        }}
      >
        <View
          style={{
            minWidth: fs(46),
            alignItems: 'center',
            paddingVertical: sp(5),
            borderRadius: 12,
            backgroundColor: special ? c.warnSoft : c.accentSoft,
          }}
        >
          <T weight="800" tone={special ? 'warn' : 'accent'}>
            {date.slice(8)}
          </T>
          <T size={12} weight="700" tone={special ? 'warn' : 'accent'}>
            {weekday.slice(0, 3)}
          </T>
        </View>
        <View style={{ flex: 1 }}>
          <T size={15} weight="700">
            {idea.title}
          </T>
          <T size={13} tone="muted">{`${theme} · ${idea.format}`}</T>
        </View>
        <Ico name={open ? 'chevron-up' : 'chevron-down'} size={fs(18)} color={c.muted} />
      </Press>
      {open && (
        <>
          <IdeaBlock idea={idea} last />
          <PostImage idea={idea} brand={brand} tag={special ?? theme} date={date} />
        </>
      )}
    </View>
  );
}
