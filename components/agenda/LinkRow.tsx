import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Button, Row, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';

type Props = {
  link: string;
  /** Said to screen readers where a screen has several: "Compartilhar link da fila". */
  shareLabel?: string;
  /** What goes to others in place of the bare link. */
  message?: string;
  /** More buttons. */
  children?: ReactNode;
};

/** The address of a page for clients, to be copied and sent. */
export function LinkRow({ link, shareLabel, message = link, children }: Props) {
  const { sp } = useTheme();
  const copy = useCopyText();
  const share = useShareText();
  return (
    <View style={{ gap: sp(10), marginVertical: sp(8) }}>
      <T weight="700" selectable>
        {link}
      </T>
      <Row>
        <Button small icon="copy-outline" label="Copiar link" onPress={() => copy(link, 'Link copiado.')} />
        <Button
          small
          variant="secondary"
          icon="share-outline"
          label="Compartilhar"
          accessibilityLabel={shareLabel}
          onPress={() => share(message, 'Link copiado.')}
        />
        {children}
      </Row>
    </View>
  );
}
