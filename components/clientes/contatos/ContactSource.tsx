/*
 * Offers the sources of contacts: the phone's address book where there is one, a .vcf or CSV file,
 * and the spreadsheet import, which is a route of its own. useContactSource does the reading and
 * gives the book to onLoad; this screen only starts it and shows how the permission stands.
 */
import { useRouter } from 'expo-router';

import { Button, InfoBox, Screen } from '@/components/ui';
import { hasAddressBook } from '@/lib/clientes/contatos/deviceContacts';
import { REFUSALS } from '@/lib/clientes/contatos/refusals';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { openAppSettings } from '@/native/links';

import { useContactSource, type ContactBook } from './useContactSource';

/** Where the contacts are to come from. A browser has no address book, and reads files only. */
export function ContactSource({ onLoad }: { onLoad: (book: ContactBook) => void }) {
  const { push } = useRouter();
  const { sp } = useTheme();
  // "denied" and "blocked" both bring up their refusal text. Only "blocked" adds the button to the
  // device settings.
  const { permission, readPhone, readFile } = useContactSource(onLoad);
  // Only reading the phone sets "loading", so the spinner belongs to that button and never shows
  // for a file.
  const isReading = permission === 'loading';
  const space = { marginBottom: sp(12) };
  // Without an address book the phone button isn't drawn, and the file button takes over as the
  // primary one.
  return (
    <Screen title="Importar do celular" subtitle="Seus contatos viram clientes" back>
      <InfoBox
        icon="lock-closed-outline"
        text="O Velmora só lê seus contatos agora, para você escolher quem importar. Nada é enviado sem a sua escolha, e você pode tirar a permissão quando quiser."
      />
      {(permission === 'denied' || permission === 'blocked') && (
        <InfoBox tone="warn" text={REFUSALS[permission]} />
      )}
      {permission === 'blocked' && (
        <Button
          variant="secondary"
          icon="settings-outline"
          label="Abrir ajustes do aparelho"
          onPress={() => void openAppSettings()}
          style={space}
        />
      )}
      {hasAddressBook && (
        <Button
          icon="people-outline"
          label={isReading ? 'Lendo contatos…' : 'Permitir e ver meus contatos'}
          loading={isReading}
          onPress={() => void readPhone()}
          style={space}
        />
      )}
      <Button
        variant={hasAddressBook ? 'secondary' : 'primary'}
        icon="document-text-outline"
        label="Importar arquivo de contatos (.vcf ou CSV)"
        onPress={() => void readFile()}
        style={space}
      />
      <Button
        variant="secondary"
        icon="grid-outline"
        label="Importar de planilha"
        onPress={() => push('/importar')}
      />
    </Screen>
  );
}
