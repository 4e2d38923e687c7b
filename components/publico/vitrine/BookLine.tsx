import { useContext, type ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PageHost } from '../frame/PageHost';
import { Tap } from '../frame/Tap';

type Props = {
  label: string;
  /** The booking page, with what this line chooses. */
  to: string;
  first: boolean;
  price?: string;
  children: ReactNode;
};

/** One of a list of things that lead to the booking page. */
export function BookLine({ label, to, first, price, children }: Props) {
  const { open } = useContext(PageHost);
  const { c, sp } = useTheme();
  return (
    <Tap
      role="link"
      href={to}
      label={label}
      onPress={() => open(to)}
      style={{
        minHeight: 52,
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        columnGap: 12,
        paddingVertical: sp(10),
        borderTopWidth: first ? 0 : 1,
        borderTopColor: c.border,
      }}
    >
      {children}
      {/* The label begins with it. */}
      <View aria-hidden style={{ alignItems: 'flex-end', marginLeft: 'auto' }}>
        {price && <T weight="700">{price}</T>}
        <T size={14} weight="700" tone="accent">
          Agendar ›
        </T>
      </View>
    </Tap>
  );
}
