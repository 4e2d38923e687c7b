/*
 * Lets the signed-in user edit the profile and photo, manage access and security, repeat the
 * setup, sign out or delete the account. The user comes from the auth context and the profile
 * changes go through update.
 */
import { AccessPanel } from '@/components/conta/perfil/AccessPanel';
import { DeletePanel } from '@/components/conta/perfil/DeletePanel';
import { ProfileFields } from '@/components/conta/perfil/ProfileFields';
import { SecurityPanel } from '@/components/conta/perfil/SecurityPanel';
import { Person } from '@/components/conta/Person';
import { ProfilePhoto } from '@/components/perfil/ProfilePhoto';
import { Button, Panel, Screen } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export default function Conta() {
  const { user, signOut } = useAuth();
  // Repeating the setup sets both flags in one update and does not navigate, so moving to the
  // setup is left to the code that reads them.
  const { update } = useProfile();
  // After signing out the user is gone while this screen may still render once more; returning
  // null keeps user.identifier from being read.
  if (!user) return null;
  return (
    <Screen title="Conta" back>
      <Person line={user.identifier} />
      <ProfileFields />
      <Panel title="Foto do perfil">
        <ProfilePhoto />
      </Panel>
      <AccessPanel user={user} />
      <SecurityPanel />
      <Button
        variant="secondary"
        label="Refazer configuração inicial"
        onPress={() => update({ onboarded: false, redo: true })}
        style={{ marginBottom: 12 }}
      />
      <Button
        variant="danger"
        label="Sair da conta"
        onPress={() => void signOut()}
        style={{ marginBottom: 20 }}
      />
      <DeletePanel />
    </Screen>
  );
}
