/*
 * Draws a widget with a headline about the next visit and a row of four buttons below it. The
 * headline comes from the snapshot and the time passed in; the buttons are fixed and work without
 * a snapshot. Headline and buttons each carry their own link, as the frame gets none here.
 */
import type { Time } from '@/lib/format/dates';
import { nextAppt, type WidgetSnapshot } from '@/lib/home/widgets/snapshot';
import { FlexWidget } from '@/native/widgets';

import { widgetColors } from './colors';
import { opens, WidgetFrame, WidgetLine } from './WidgetFrame';

/**
 * Pairs of label and link. The three slashes leave the host empty, so all that follows is the path
 * of a screen. The label is also the key and the spoken text, so it must differ from the others.
 */
const SHORTCUTS = [
  ['+ Agendar', 'velmora:///agendamento/novo'],
  ['Agenda', 'velmora:///agenda'],
  ['Vender', 'velmora:///vender'],
  ['Lançar', 'velmora:///pessoal/lancamento/novo'],
] as const;

/** Who comes next, and what is done most often. */
export function AtalhosWidget({ s, dark, now }: { s: WidgetSnapshot | null; dark: boolean; now: Time }) {
  const c = widgetColors(dark);
  const next = nextAppt(s, now);
  // An empty list of visits is truthy and so reads "Sem mais atendimentos hoje". The bare name is
  // left for no snapshot or for one whose appts is null, where nothing can be said about the day.
  const title = next
    ? `Próximo ${next.time} · ${next.name}`
    : s?.appts
      ? 'Sem mais atendimentos hoje'
      : 'Velmora';
  return (
    <WidgetFrame ground={c.ground}>
      <FlexWidget
        {...opens('velmora:///agenda')}
        accessibilityLabel={title}
        style={{ width: 'match_parent' }}
      >
        <WidgetLine text={title} color={next ? c.text : c.muted} bold />
      </FlexWidget>
      <FlexWidget style={{ width: 'match_parent', flex: 1, flexDirection: 'row', flexGap: 6, marginTop: 4 }}>
        {SHORTCUTS.map(([label, link]) => (
          <FlexWidget
            key={label}
            {...opens(link)}
            accessibilityLabel={label}
            style={{
              flex: 1,
              height: 'match_parent',
              alignItems: 'center',
              justifyContent: 'center',
              backgroundColor: c.button,
              borderRadius: 12,
            }}
          >
            <WidgetLine text={label} color={c.accent} size={12} bold />
          </FlexWidget>
        ))}
      </FlexWidget>
    </WidgetFrame>
  );
}
