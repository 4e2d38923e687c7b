/*
 * First view of the sign-in page, with up to three ways into the forms. Each one calls `go` with a
 * mode and, where the address matters, a patch for the email. Nothing is submitted from here.
 */
import { View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/Card';
import { Ico } from '@/components/ui/Ico';
import { T } from '@/components/ui/T';
import { maskEmail } from '@/lib/conta/email';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { SignIn } from './useSignIn';

/** The first view: come back as before, sign in, or make an account. */
export function Welcome({ lastEmail, go }: Pick<SignIn, 'lastEmail' | 'go'>) {
  const { sp } = useTheme();
  // The card appears only with a `lastEmail` and fills that address in, so just the password is
  // left to type. "Criar conta" empties the email instead, because a new account needs another
  // address than the remembered one.
  return (
    <View style={{ gap: sp(10) }}>
      {lastEmail && <ContinueAs email={lastEmail} onPress={() => go('password', { email: lastEmail })} />}
      <Button label="Entrar" accessibilityLabel="Entrar com conta existente" onPress={() => go('password')} />
      <Button
        label="Criar conta"
        accessibilityLabel="Criar conta nova"
        variant="secondary"
        onPress={() => go('signup', { email: '' })}
      />
    </View>
  );
}

/**
 * The visible address goes through `maskEmail` and is cut to one line, while `flex: 1` on the text
 * keeps the arrow at the right edge.
 */
function ContinueAs({ email, onPress }: { email: string; onPress: () => void }) {
  const { c, fs, sp } = useTheme();
  return (
    <Card
      onPress={onPress}
      accessibilityLabel={`Continuar como ${email}`}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 0, padding: sp(12) }}
    >
      <Ico name="person-circle-outline" size={fs(32)} color={c.accentInk} />
      <View style={{ flex: 1 }}>
        <T size={13} tone="muted">
          Continuar como
        </T>
        <T weight="700" numberOfLines={1}>
          {maskEmail(email)}
        </T>
      </View>
      <Ico name="chevron-forward" size={fs(18)} color={c.muted} />
    </Card>
  );
}
