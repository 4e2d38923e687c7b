import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CardGlow } from './art/CardGlow';
import { Card } from './Card';
import { CountUp } from './CountUp';
import { Ico } from './Ico';
import { T } from './T';

type Props = {
  label: string;
  /** In reais; null until it is known. */
  value: number | null;
  /** What stands below it, in the card colours of the theme. */
  children?: ReactNode;
  /** Makes the card lead somewhere, with what a screen reader says. */
  to?: { label: string; onPress: () => void };
};

/** The amount that a tab is about, on a card that is dark in both modes. A loss is red. */
export function HeroCard({ label, value, children, to }: Props) {
  const { c, fs, sp } = useTheme();
  const money = useMoney();
  const look = {
    overflow: 'hidden',
    borderRadius: 24,
    padding: sp(20),
    backgroundColor: c.isDarkCard,
  } as const;
  const content = (
    <>
      <CardGlow />
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <T size={13} weight="600" style={{ flexShrink: 1, color: c.cardMuted }}>
          {label}
        </T>
        {to && <Ico name="chevron-forward" size={fs(18)} color={c.cardMuted} />}
      </View>
      <CountUp
        value={value}
        format={money}
        size={36}
        weight="800"
        style={{
          marginVertical: 4,
          color: (value ?? 0) < 0 ? c.cardDanger : c.cardText,
          letterSpacing: -0.8,
        }}
      />
      {children}
    </>
  );
  if (!to) return <Card style={look}>{content}</Card>;
  return (
    <Card style={look} onPress={to.onPress} accessibilityLabel={to.label}>
      {content}
    </Card>
  );
}
