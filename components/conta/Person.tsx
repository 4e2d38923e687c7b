import { View } from 'react-native';

import { Avatar, Panel, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { localPart } from '@/lib/conta/email';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Whose account it is, with a line of the screen's own below the name. */
export function Person({ line }: { line: string }) {
  const { sp } = useTheme();
  const { user } = useAuth();
  const { profile } = useProfile();
  const name = profile.name || localPart(user?.identifier ?? '') || 'Você';
  return (
    <View style={{ marginBottom: sp(20) }}>
      <Panel>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 8 }}>
          <Avatar name={name} photo={profile.photo ?? undefined} size={52} round />
          <View style={{ flex: 1 }}>
            <T size={18} weight="700" numberOfLines={2}>
              {name}
            </T>
            {line !== '' && (
              <T size={14} tone="muted">
                {line}
              </T>
            )}
          </View>
        </View>
      </Panel>
    </View>
  );
}
