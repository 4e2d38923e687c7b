/*
 * Frames something that was understood and waits for a yes or a no. It writes nothing itself: the
 * caller passes the words to show, whatever can still be corrected as children, and what to run on
 * either button.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Button, Card, T, type IconName } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  title: string;
  /** What was understood, in large letters. */
  what: string;
  details: string;
  children?: ReactNode;
  /**
   * Spread whole into the Button, so its fields must keep the names of that component's props. A
   * caller sets disabled while something is still lacking, such as the client of a sale on credit.
   */
  action: { label: string; icon: IconName; onPress: () => void; disabled?: boolean };
  onCancel: () => void;
};

/** What the assistant would write down; it does so only once that is confirmed. */
export function ConfirmCard({ title, what, details, children, action, onCancel }: Props) {
  const { c } = useTheme();
  return (
    <Card style={{ gap: 10, borderWidth: 2, borderColor: c.accent }}>
      <View>
        <T size={13} tone="muted">
          {title}
        </T>
        <T size={24} weight="800">
          {what}
        </T>
        <T size={15}>{details}</T>
      </View>
      {children}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        <Button {...action} style={{ flexGrow: 1, maxWidth: '100%' }} />
        <Button variant="secondary" label="Cancelar" onPress={onCancel} />
      </View>
    </Card>
  );
}
