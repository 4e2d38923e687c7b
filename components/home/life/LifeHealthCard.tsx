/*
 * Draws the score in life.health as a number that counts up, a bar and a list of parts and tips
 * that explain it. The score is judged elsewhere; here it is turned into a colour by healthColor
 * and into a bar by dividing it by 100. A tap on a part leads to the screen named in its href. The
 * short form cuts the lists and adds a way to the full view, while the full form shows them whole.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { CountUp, Ico, Panel, Press, ProgressBar, Row, T } from '@/components/ui';
import { useMoneyText } from '@/lib/format/useMoney';
import type { HealthPart, Life } from '@/lib/life/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { healthColor } from './tones';

type Props = {
  life: Life;
  /** With every part and tip, not only the most urgent ones. */
  full?: boolean;
};

/** How the money stands, household and business together; nothing while there is nothing to judge by. */
export function LifeHealthCard({ life, full = false }: Props) {
  const { push } = useRouter();
  const { c, fs, sp } = useTheme();
  const moneyText = useMoneyText();
  // Either area score may be null and is then left out; a 0 still shows, as the checks are against
  // null. The short card takes the first two parts and the first tip, so the order of these lists
  // decides what is seen. Tips are keyed by their own text, so no two may be equal.
  const { score, level, parts, tips, casa, negocio } = life.health;
  // Has to stay below the hooks, which must run in the same order on each render, with or without
  // a score.
  if (score === null) return null;
  const color = healthColor(c, score);
  // The full view gets no action, as there is nothing further to lead to.
  const more = full ? {} : { action: 'Detalhes', onAction: () => push('/assistente') };
  return (
    <Panel title="Saúde financeira" {...more}>
      <View
        accessible
        role="group"
        aria-label={`Nota ${score} de 100, ${level}`}
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'baseline',
          justifyContent: 'space-between',
        }}
      >
        <View style={{ flexDirection: 'row', alignItems: 'baseline' }}>
          <CountUp value={score} format={whole} size={36} weight="800" style={{ letterSpacing: -1 }} />
          <T tone="muted">/100</T>
        </View>
        <T weight="800" style={{ color }}>
          {level}
        </T>
      </View>
      <ProgressBar value={score / 100} color={color} label={`Saúde financeira: ${score} de 100`} />
      <Row gap={16} style={{ marginTop: sp(8) }}>
        {casa !== null && <AreaScore name="Casa" score={casa} />}
        {negocio !== null && <AreaScore name="Negócio" score={negocio} />}
      </Row>
      {(full ? parts : parts.slice(0, 2)).map((part) => (
        <Part key={part.key} part={part} />
      ))}
      {(full ? tips : tips.slice(0, 1)).map((tip) => (
        <View key={tip} style={{ flexDirection: 'row', gap: 8, marginTop: sp(12) }}>
          <Ico name="bulb-outline" size={fs(18)} color={c.accentInk} />
          <T size={14} style={{ flex: 1 }}>
            {moneyText(tip)}
          </T>
        </View>
      ))}
    </Panel>
  );
}

/**
 * Gives CountUp a whole number to show: 71.6 becomes "72".
 */
const whole = (value: number): string => String(Math.round(value));

const AreaScore = ({ name, score }: { name: string; score: number }) => (
  <T size={13} tone="muted">
    {`${name} `}
    <T size={13} weight="800">
      {String(score)}
    </T>
  </T>
);

function Part({ part }: { part: HealthPart }) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const { label, score, href, area } = part;
  const detail = useMoneyText()(part.detail);
  // Parts of household and business stand in one list, so those of the business are marked: the
  // label "Reserva" would read "Reserva · negócio".
  const name = area === 'negocio' ? `${label} · negócio` : label;
  return (
    <Press
      label={`${name}: ${score} de 100. ${detail}`}
      onPress={() => push(href)}
      style={{ gap: 4, paddingTop: sp(12), borderRadius: 8 }}
    >
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
        <T size={14} weight="600" style={{ flex: 1 }}>
          {name}
        </T>
        <T size={14} weight="700">
          {String(score)}
        </T>
      </View>
      <ProgressBar value={score / 100} color={healthColor(c, score)} />
      <T size={13} tone="muted">
        {detail}
      </T>
    </Press>
  );
}
