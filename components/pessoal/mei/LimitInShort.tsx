import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';

import { Panel, ProgressBar, Row, T, type Tone } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  title: string;
  earned: string;
  /** At the other end of the line. */
  used: ReactNode;
  pct: number;
  color: string;
  label: string;
  tone: Tone;
  outlook: string;
};

/** How much of the year's limit a MEI has reached; the page about it tells more. */
export function LimitInShort({ title, earned, used, pct, color, label, tone, outlook }: Props) {
  const { push } = useRouter();
  const { sp } = useTheme();
  return (
    <Panel title={title} action="Detalhes" onAction={() => push('/pessoal/mei')}>
      <Row style={{ justifyContent: 'space-between', marginBottom: sp(6) }}>
        <T weight="700">{earned}</T>
        {used}
      </Row>
      <ProgressBar value={pct / 100} color={color} label={label} />
      <T size={13} tone={tone} style={{ marginTop: sp(8) }}>
        {outlook}
      </T>
    </Panel>
  );
}
