/*
 * Shows one booking link per channel, each with its own copy button. The base link goes through
 * canalLink with the channel's key, and the same result is displayed and copied, so the owner gets
 * exactly the address on screen.
 */
import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import { canalLink } from '@/lib/perfil/promotion';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';

/**
 * The first entry goes into the link as its origin, the second is the text on screen; as const
 * keeps the keys as literal types.
 */
const CHANNELS = [
  ['instagram', 'Instagram'],
  ['google', 'Google'],
  ['whatsapp', 'WhatsApp'],
] as const;

export function ChannelLinks({ link }: { link: string }) {
  const { sp } = useTheme();
  const copy = useCopyText();
  return (
    <Panel title="Links por canal">
      <T size={14} tone="muted">
        Cada link tem a origem no final, assim você sabe de onde vêm os agendamentos.
      </T>
      {CHANNELS.map(([origin, label]) => {
        const own = canalLink(link, origin);
        return (
          <View key={origin} style={{ alignItems: 'flex-start', gap: sp(6), marginTop: sp(14) }}>
            <T weight="700">{label}</T>
            <T size={14} selectable style={{ maxWidth: '100%' }}>
              {own}
            </T>
            <Button
              small
              variant="secondary"
              icon="copy-outline"
              label={`Copiar link ${label}`}
              onPress={() => copy(own, 'Link copiado.')}
            />
          </View>
        );
      })}
    </Panel>
  );
}
