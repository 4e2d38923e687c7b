/*
 * Shows the identifier the person signs in with and the ways to do it. An identifier with an @
 * counts as an e-mail address, and only then can a password be set or changed here.
 */
import { ListItem, Panel } from '@/components/ui';
import type { AuthUser } from '@/lib/conta/session';

import { PasswordChange } from './PasswordChange';

/** By what the person signs in. */
export function AccessPanel({ user: { identifier, hasPassword, google } }: { user: AuthUser }) {
  const byMail = identifier.includes('@');
  // Ways that don't apply are falsy and filtered out: without a password but with Google it reads
  // "Código por e-mail · Google".
  const ways = ['Código por e-mail', hasPassword && 'senha', google && 'Google'].filter(Boolean);
  return (
    <Panel title="Acesso">
      <ListItem
        icon={byMail ? 'mail-outline' : 'call-outline'}
        title={identifier}
        subtitle="Usado para entrar"
      />
      <ListItem icon="key-outline" title="Formas de entrar" subtitle={ways.join(' · ')} wrap last />
      {byMail && <PasswordChange hasPassword={hasPassword} />}
    </Panel>
  );
}
