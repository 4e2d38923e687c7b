/*
 * Panel with the avatar and name of the signed-in account, put together from the profile and the
 * auth user. The caller supplies the line under the name, and an empty one is left out.
 */
import { View } from 'react-native';

import { Avatar, Fill, Panel, Row, T } from '@/components/ui';
import { longestWord } from '@/components/ui/textWidth';
import { useAuth } from '@/lib/conta/AuthProvider';
import { localPart } from '@/lib/conta/email';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Whose account it is, with a line of the screen's own below the name. */
export function Person({ line }: { line: string }) {
  const { sp } = useTheme();
  const { user } = useAuth();
  const { profile } = useProfile();
  // `||` rather than `??`, because an empty name must fall through too: first to the local part of
  // the identifier, then to "Você". The avatar and the text below therefore get a name even
  // without a user.
  const name = profile.name || localPart(user?.identifier ?? '') || 'Você';
  return (
    <View style={{ marginBottom: sp(20) }}>
      <Panel>
        <Row gap={14} style={{ paddingVertical: 8 }}>
          <Avatar name={name} photo={profile.photo ?? undefined} size={52} round />
          <Fill least={18 * longestWord(name)}>
            <T size={18} weight="700" numberOfLines={2}>
              {name}
            </T>
            {line !== '' && (
              <T size={14} tone="muted">
                {line}
              </T>
            )}
          </Fill>
        </Row>
      </Panel>
    </View>
  );
}
