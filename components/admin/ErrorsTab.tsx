/*
 * Lists the errors reported by the app in the order in which they are given, a part at a time,
 * with a button for more.
 */
import { View } from 'react-native';

import { Panel, ShowMore, T, usePaged } from '@/components/ui';
import { momentText, type AdminErrorRow } from '@/lib/admin/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The rows carry no id of their own, so their place in the list is the key. The last line names
 * the person, or else gives the first eight characters of the account id, or stays empty when both
 * are null.
 */
export function ErrorsTab({ errors }: { errors: AdminErrorRow[] }) {
  const { c, sp } = useTheme();
  // What usePaged returns as rest goes to ShowMore untouched. The notice for an empty list looks
  // at all errors, not at the part shown.
  const { shown, rest } = usePaged(errors);
  return (
    <Panel title="Erros do app (mais recentes)">
      {shown.map(({ at, name, platform, version, detail, user_name, user_id }, place) => (
        <View
          key={place}
          style={{ gap: 2, paddingVertical: sp(10), borderBottomWidth: 1, borderBottomColor: c.border }}
        >
          <T size={14} weight="700">
            {`${momentText(at)} · ${name} · ${platform ?? ''} ${version ?? ''}`}
          </T>
          <T size={13} tone="muted" selectable>
            {detail ?? ''}
          </T>
          <T size={12} tone="muted">
            {user_name ?? user_id?.slice(0, 8) ?? ''}
          </T>
        </View>
      ))}
      {errors.length === 0 && <T tone="muted">Nenhum erro registrado.</T>}
      <ShowMore {...rest} noun="erros" />
    </Panel>
  );
}
