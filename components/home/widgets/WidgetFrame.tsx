import type { ReactNode } from 'react';

import { FlexWidget, TextWidget } from '@/native/widgets';

import type { widgetColors } from './colors';

// The phone draws widgets as pictures: none of these may use a hook or give null.

type Color = ReturnType<typeof widgetColors>[keyof ReturnType<typeof widgetColors>];

interface FrameProps {
  ground: Color;
  /** What a tap beside all else opens. */
  link?: string;
  /** What a screen reader says: in a picture it finds no texts. */
  label?: string;
  children: ReactNode;
}

export function WidgetFrame({ ground, link, label, children }: FrameProps) {
  return (
    <FlexWidget
      {...(link && opens(link))}
      accessibilityLabel={label}
      style={{
        width: 'match_parent',
        height: 'match_parent',
        backgroundColor: ground,
        borderRadius: 20,
        padding: 14,
        flexGap: 4,
      }}
    >
      {children}
    </FlexWidget>
  );
}

interface LineProps {
  text: string;
  color: Color;
  size?: number;
  bold?: boolean;
  width?: number | 'match_parent';
}

/** One line, cut where it doesn't fit. */
export function WidgetLine({ text, color, size = 13, bold, width }: LineProps) {
  return (
    <TextWidget
      text={text}
      maxLines={1}
      truncate="END"
      style={{ color, fontSize: size, ...(bold && { fontWeight: 'bold' }), ...(width && { width }) }}
    />
  );
}

export const opens = (uri: string) => ({ clickAction: 'OPEN_URI', clickActionData: { uri } });
