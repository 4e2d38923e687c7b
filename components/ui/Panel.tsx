/*
 * Draws a bordered surface with an optional title row above its children. The link is part of the
 * title row, so it needs a title, an action and onAction together. The children pass through a
 * step that takes the line off the last row before they are drawn.
 */
import { Children, cloneElement, isValidElement, type ComponentProps, type ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ends } from './Ends';
import { ListItem } from './ListItem';
import { Press } from './Press';
import { T } from './T';
import { twoLines } from './textWidth';

/**
 * The types allow an action only together with a title, since the link's spoken label joins both,
 * as in "See all: Payments".
 */
type Props = { children?: ReactNode } & (
  | { title: string; action: string; /** Without it the link is not there. */ onAction?: () => void }
  | { title?: string; action?: undefined; onAction?: undefined }
);

/** A surface for rows and figures, with a title and a link at its right. */
export function Panel({ title, action, onAction, children }: Props) {
  const { c, sp } = useTheme();
  // The link is at least 44 high for the finger, but its margins of -11 above and below leave 44 -
  // 22 = 22 of that in the row's layout, so the title row stays low. Without a title the padding
  // is small, as a ListItem brings its own.
  return (
    <View
      style={{
        paddingHorizontal: sp(16),
        paddingVertical: sp(title ? 16 : 6),
        marginBottom: sp(14),
        borderRadius: 20,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      {title && (
        <Ends
          least={twoLines(title, 16)}
          end={
            action &&
            onAction && (
              <Press
                label={`${action}: ${title}`}
                onPress={onAction}
                hitSlop={10}
                style={{
                  minWidth: 44,
                  minHeight: 44,
                  marginVertical: -11,
                  alignItems: 'flex-end',
                  justifyContent: 'center',
                  borderRadius: 8,
                }}
              >
                <T size={14} weight="700" tone="accent">
                  {action}
                </T>
              </Press>
            )
          }
          style={{ alignItems: 'center', marginBottom: sp(6) }}
        >
          <T heading={2} weight="800">
            {title}
          </T>
        </Ends>
      )}
      {withoutLastLine(children)}
    </View>
  );
}

/** Rows inside components of their own, or with something else below them, are told by `last`. */
function withoutLastLine(children: ReactNode): ReactNode[] {
  // Null, undefined and booleans are dropped here, so a last child switched off by a condition
  // doesn't count: [row, false] ends with the row.
  const shown = Children.toArray(children);
  const end = shown.at(-1);
  if (isValidElement<ComponentProps<typeof ListItem>>(end) && end.type === ListItem) {
    // Elements can't be changed in place, hence the copy; it overrides a `last` that the caller
    // has set.
    shown[shown.length - 1] = cloneElement(end, { last: true });
  }
  return shown;
}
