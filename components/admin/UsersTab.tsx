/*
 * Draws a search row above a panel of user accounts. The search text and the list both belong to
 * the parent: typing goes up through `onType`, the button and the keyboard's search key both end
 * in `onSearch`, and a change in a user's block goes from the row to `onBlocked`.
 */
import { View } from 'react-native';

import { Button, Field, Panel, ShowMore, T, usePaged } from '@/components/ui';
import type { AdminUserRow } from '@/lib/admin/records';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { UserBlock } from './UserBlock';

type Props = {
  users: AdminUserRow[];
  search: string;
  onType: (text: string) => void;
  onSearch: () => void;
  onBlocked: (id: string, blocked: boolean) => void;
};

export function UsersTab({ users, search, onType, onSearch, onBlocked }: Props) {
  const { sp } = useTheme();
  // `shown` is what gets drawn and `rest` is what `ShowMore` needs. The panel title counts `users`
  // instead, so it gives the size of the whole list even while only a part is drawn.
  const { shown, rest } = usePaged(users);
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 10 }}>
        <View style={{ flex: 1 }}>
          <Field
            label="Buscar por nome ou e-mail"
            autoCorrect={false}
            autoCapitalize="none"
            returnKeyType="search"
            value={search}
            onChangeText={onType}
            onSubmitEditing={onSearch}
          />
        </View>
        <Button small label="Buscar" onPress={onSearch} style={{ marginBottom: sp(14) + 4 }} />
      </View>
      <Panel title={`${counted(users.length, 'usuário')}`}>
        {shown.map((user) => (
          <UserBlock key={user.id} user={user} onBlocked={onBlocked} />
        ))}
        {users.length === 0 && <T tone="muted">Nenhum usuário encontrado.</T>}
        <ShowMore {...rest} noun="usuários" />
      </Panel>
    </>
  );
}
