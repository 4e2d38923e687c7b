import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { ThemeOverride, useTheme } from '@/lib/theme/ThemeProvider';

import { Fill } from './Fill';
import { IconButton } from './IconButton';
import { Row } from './Row';
import { T } from './T';
import { longestWord } from './textWidth';

export type ScreenHeaderProps = {
  title?: string;
  subtitle?: string;
  /** Stands at the right end of the header. */
  right?: ReactNode;
  /** For screens opened from another one: a button to go back, or for what it does instead, and a smaller title. */
  back?: boolean | (() => void);
};

export const ScreenHeader = (props: ScreenHeaderProps) => (
  <ThemeOverride tight>
    <Header {...props} />
  </ThemeOverride>
);

function Header({ title, subtitle, right, back }: ScreenHeaderProps) {
  const { sp } = useTheme();
  if (back) {
    return (
      <Row gap={12} style={{ marginBottom: sp(18) }}>
        <BackButton onPress={back === true ? undefined : back} />
        <Fill least={20 * longestWord(title ?? '')}>
          {title && (
            <T heading={1} size={20} weight="800" numberOfLines={3}>
              {title}
            </T>
          )}
          {subtitle && (
            <T size={13} tone="muted">
              {subtitle}
            </T>
          )}
        </Fill>
        {right}
      </Row>
    );
  }
  if (!title) return null;
  return (
    <View
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'flex-end',
        gap: 12,
        marginBottom: sp(16),
      }}
    >
      {/* In large letters a wide `right` goes below the title, whose words would break otherwise. */}
      <Fill least={28 * longestWord(title)}>
        {subtitle && (
          <T size={13} tone="accent" weight="600" style={{ letterSpacing: 1.2, textTransform: 'uppercase' }}>
            {subtitle}
          </T>
        )}
        <T heading={1} size={28} weight="700" style={{ letterSpacing: -0.5 }}>
          {title}
        </T>
      </Fill>
      {right}
    </View>
  );
}

function BackButton({ onPress }: { onPress?: () => void }) {
  const router = useRouter();
  // A screen opened by a link has nothing behind it.
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/'));
  return <IconButton icon="chevron-back" label="Voltar" onPress={onPress ?? goBack} />;
}
