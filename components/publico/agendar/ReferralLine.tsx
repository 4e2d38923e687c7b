/*
 * Tells a client who came through a friend's link what the referral brings, in firm words when the
 * discount is known and in careful ones when it is not.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { discountText } from '@/lib/clientes/indicacao/referralLink';
import type { Discount } from '@/lib/perfil/areaSettings';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';

/** For whom a friend has sent. The discount is known once the page is loaded. */
export function ReferralLine({ discount }: { discount?: Discount | null }) {
  const { c } = useTheme();
  // Without a discount the text promises only that the referral is recorded, because it may be
  // still loading or may not exist. With 10 percent it reads "você ganha 10% de desconto".
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      <Icon name="gift" color={c.accentInk} />
      <T size={14} tone="muted" style={{ flex: 1 }}>
        {discount
          ? `Você veio por indicação. Se for seu primeiro horário, você ganha ${discountText(discount)} de desconto.`
          : 'Você veio por indicação. Se for seu primeiro horário, a indicação é registrada (e o desconto, se houver, aparece no valor).'}
      </T>
    </View>
  );
}
