/*
 * Shows an account of the console with a button that blocks it or lets it back in. A touch asks
 * for confirmation, calls the backend and tells the result in a toast. The block keeps no state of
 * its own: after a success it reports the new state to the parent, and what it draws follows from
 * the user it is given.
 */
import { View } from 'react-native';

import { Button, confirm, T } from '@/components/ui';
import { AREA_LABEL, momentText, signInKinds, type AdminUserRow } from '@/lib/admin/records';
import { METHOD_LABEL } from '@/lib/conta/accessToken';
import { backend } from '@/lib/data/sync/backend';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * onBlocked is called only after the backend has accepted the change, with the state that now
 * holds.
 */
type Props = { user: AdminUserRow; onBlocked: (id: string, blocked: boolean) => void };

/** One account, and the way to keep it out or let it in again. */
export function UserBlock({ user, onBlocked }: Props) {
  const { c, sp } = useTheme();
  const setBlocked = useSetBlocked(onBlocked);
  const { name, email, blocked } = user;
  return (
    <View
      role="group"
      aria-label={`Usuário ${name || email}${blocked ? ', bloqueado' : ''}`}
      style={{ gap: 2, paddingVertical: sp(12), borderBottomWidth: 1, borderBottomColor: c.border }}
    >
      <T size={15} weight="700">
        {`${name || 'Sem nome'}${blocked ? '  · BLOQUEADO' : ''}`}
      </T>
      {linesOf(user).map((line) => (
        <T key={line} size={13} tone="muted">
          {line}
        </T>
      ))}
      <Button
        small
        variant={blocked ? 'secondary' : 'ghost'}
        icon={blocked ? 'lock-open-outline' : 'ban-outline'}
        label={blocked ? 'Reativar' : 'Bloquear'}
        accessibilityLabel={`${blocked ? 'Reativar' : 'Bloquear'} ${email}`}
        onPress={() => void setBlocked(user, !blocked)}
        style={{ alignSelf: 'flex-start', marginTop: 6 }}
      />
    </View>
  );
}

/**
 * The lines are also used as keys, so no two may be equal; their fixed words keep them apart. An
 * account without areas gives an empty text, which || replaces by "Sem dados". The last sign-in is
 * added only when its method is known.
 */
function linesOf(user: AdminUserRow): string[] {
  const { last_method: last } = user;
  const areas = user.areas.map((area) => AREA_LABEL[area] ?? area).join(', ') || 'Sem dados';
  const login = last ? ` · último login: ${METHOD_LABEL[last] ?? last} ${momentText(user.last_login)}` : '';
  return [
    user.email + (user.profession ? ` · ${user.profession}` : ''),
    `Cadastro ${momentText(user.created_at)} · visto ${momentText(user.last_seen)}`,
    `${areas} · ${user.platform ?? '—'} ${user.version ?? ''}`,
    `Entra com: ${signInKinds(user.methods)}${login}`,
  ];
}

/**
 * The returned function takes the state to reach, not a switch: the button passes the opposite of
 * the present one.
 */
function useSetBlocked(onBlocked: Props['onBlocked']) {
  const { show } = useToast();
  return async ({ id, email }: AdminUserRow, blocked: boolean) => {
    const message = blocked
      ? `Bloquear ${email}? A pessoa sai do app e não consegue entrar de novo até ser reativada.`
      : `Reativar ${email}?`;
    // A refusal ends here without a toast, as nothing was changed.
    if (!(await confirm({ title: 'Confirmar', message, confirmLabel: 'Confirmar', danger: true }))) return;
    const { error } = await backend.rpc('admin_set_blocked', { p_user: id, p_blocked: blocked });
    if (error) {
      // The backend's refusal to block oneself is recognised by this word in its message. If that
      // text changes, the general failure is shown instead.
      const own = error.message.includes('própria');
      return show(
        own ? 'Você não pode bloquear a própria conta.' : 'Não foi possível alterar. Tente de novo.',
      );
    }
    show(blocked ? 'Conta bloqueada.' : 'Conta reativada.');
    onBlocked(id, blocked);
  };
}
