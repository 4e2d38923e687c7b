import type { ReactNode } from 'react';

import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CardGlow } from './art/CardGlow';
import { Card } from './Card';
import { CountUp } from './CountUp';
import { T } from './T';

type Props = {
  label: string;
  /** In reais. */
  value: number;
  /** What stands below it, in the card colours of the theme. */
  children?: ReactNode;
};

/** The amount that a tab is about, on a card that is dark in both modes. A loss is red. */
export function HeroCard({ label, value, children }: Props) {
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <Card style={{ overflow: 'hidden', borderRadius: 24, padding: sp(20), backgroundColor: c.isDarkCard }}>
      <CardGlow />
      <T size={13} weight="600" style={{ color: c.cardMuted }}>
        {label}
      </T>
      <CountUp
        value={value}
        format={money}
        size={36}
        weight="800"
        style={{ marginVertical: 4, color: value < 0 ? c.cardDanger : c.cardText, letterSpacing: -0.8 }}
      />
      {children}
    </Card>
  );
}
