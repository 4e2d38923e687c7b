/*
 * Draws one product of a stock count: its name, the stock the app knows, the difference once there
 * is one, and the field for the number counted. It keeps no state: the text comes from the parent,
 * and each change goes back through `onType`.
 */
import { View } from 'react-native';

import { Ends, Field, T } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import type { CountLine } from '@/lib/loja/stockCount';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  line: CountLine;
  /**
   * The text itself and not a number, so that a half-typed '3,' is not rewritten under the finger.
   */
  typed: string;
  /** By a bar code reader. */
  isRead: boolean;
  last: boolean;
  onType: (text: string) => void;
};

export function CountRow({ line: { product, stock, diff }, typed, isRead, last, onType }: Props) {
  const { c, fs, sp } = useTheme();
  const { name, unit } = product;
  // Not counted (null) and counted right (0) both show no difference. A difference of 2 reads +2
  // in green, while a negative one brings its own minus.
  return (
    <Ends
      end={
        <View style={{ width: fs(96) }}>
          <Field
            label="Contei"
            accessibilityLabel={`Quantidade contada de ${name}`}
            keyboardType="decimal-pad"
            autoFocus={isRead}
            value={typed}
            onChangeText={onType}
          />
        </View>
      }
      style={{
        alignItems: 'center',
        paddingTop: sp(10),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <T size={15} weight="600">
        {name}
      </T>
      <T size={13} tone="muted">
        {`No app: ${numStr(stock)} ${unit}`}
        {!!diff && (
          <T size={13} weight="700" tone={diff > 0 ? 'green' : 'danger'}>
            {`  ·  ${diff > 0 ? '+' : ''}${numStr(diff)}`}
          </T>
        )}
      </T>
    </Ends>
  );
}
