/*
 * Draws one selectable card for an area of use, with its icon and texts taken from AREAS. It holds
 * no selection: checked comes from the parent and a press is reported back. The same flag drives
 * the border, the background and the mark on the right, so they can't disagree.
 */
import { View } from 'react-native';

import { Ico, IconCircle, Press, T, type IconName } from '@/components/ui';
import type { WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The Record type asks for an entry per WorkArea, so an area added there without its texts fails
 * to compile here.
 */
const AREAS: Record<WorkArea, { icon: IconName; title: string; text: string }> = {
  pessoal: {
    icon: 'wallet-outline',
    title: 'Minhas finanças',
    text: 'Casa, contas a pagar, cartões, orçamento e metas',
  },
  servicos: {
    icon: 'people-outline',
    title: 'Negócio de serviços',
    text: 'Clientes, agenda, cobranças, velmora e marketing',
  },
  loja: {
    icon: 'storefront-outline',
    title: 'Loja e vendas',
    text: 'Produtos, estoque, vendas e fiado',
  },
};

type Props = { area: WorkArea; checked: boolean; onPress: () => void };

export function AreaChoice({ area, checked, onPress }: Props) {
  const { c, fs, sp } = useTheme();
  const { icon, title, text } = AREAS[area];
  // Title and text are joined into one label for screen readers. The border is 2 wide in both
  // states and only changes colour, so checking a card doesn't move its content.
  return (
    <Press
      role="checkbox"
      selected={checked}
      label={`${title}. ${text}`}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 64,
        padding: sp(12),
        marginBottom: sp(10),
        borderRadius: 16,
        borderWidth: 2,
        borderColor: checked ? c.accentInk : c.border,
        backgroundColor: checked ? c.accentSoft : c.surface,
      }}
    >
      <IconCircle icon={icon} size={40} />
      <View style={{ flex: 1 }}>
        <T size={15} weight="700">
          {title}
        </T>
        <T size={13} tone="muted">
          {text}
        </T>
      </View>
      <Ico
        name={checked ? 'checkmark-circle' : 'ellipse-outline'}
        size={fs(24)}
        color={checked ? c.accentInk : c.muted}
      />
    </Press>
  );
}
