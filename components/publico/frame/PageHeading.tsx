import { View } from 'react-native';

import { T } from '@/components/ui/T';

type Props = {
  /** What the page is for, in capitals. */
  kicker: string;
  /** Whose page it is. */
  title: string;
  children: string;
};

/** The first lines of a page that a whole room may open. */
export function PageHeading({ kicker, title, children }: Props) {
  return (
    <View style={{ gap: 4 }}>
      <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1 }}>
        {kicker}
      </T>
      <T size={28} weight="800" heading={1}>
        {title}
      </T>
      <T tone="muted">{children}</T>
    </View>
  );
}
