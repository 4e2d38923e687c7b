/*
 * Shows the short texts of the terms as panels, followed by links to the full versions, a mail
 * button and the way back. The texts come from `TERMS`, and pages and mail alike open through
 * `openOutside`. The caller decides with `leave` where "Voltar" goes.
 */
import { View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Panel } from '@/components/ui/Panel';
import { T } from '@/components/ui/T';
import { NEW_URL } from '@/lib/perfil/publicLinks';
import { openOutside } from '@/native/links';
import { settings } from '@/native/settings';

import { TERMS } from './termsTexts';

export const TERMS_TITLE = 'Termos e privacidade';
/**
 * A fixed string, so it does not follow a change in `TERMS` by itself.
 */
export const TERMS_VERSION = 'Atualizado em outubro de 2026 · versão 3.5.0';

/**
 * `as const` keeps the icon names as literals, which a plain `string` would lose when passed to
 * `Button`. Each path is appended to `NEW_URL` as it stands, hence the leading slash, and is also
 * the React key, so it has to be unique.
 */
const FULL_VERSIONS = [
  { label: 'Privacidade e LGPD', icon: 'shield-checkmark-outline', path: '/privacidade' },
  { label: 'Termos de uso', icon: 'document-text-outline', path: '/termos' },
  { label: 'Segurança', icon: 'lock-closed-outline', path: '/seguranca' },
] as const;

/** What people agree to, and where it stands in full. */
export function Terms({ leave }: { leave: () => void }) {
  // The subject is part of a URL, so its spaces are written as `%20`; the mail app shows "Velmora
  // - privacidade".
  const write = () => openOutside(`mailto:${settings.supportEmail}?subject=Velmora%20-%20privacidade`);
  return (
    <>
      {TERMS.map(({ title, text }) => (
        <Panel key={title} title={title}>
          <T size={15}>{text}</T>
        </Panel>
      ))}
      <Panel title="Versões completas">
        <T size={15}>
          Política de Privacidade (LGPD: base legal, controlador, direitos do titular), Termos de uso e como
          protegemos os dados.
        </T>
        <View style={{ marginTop: 12, marginBottom: 4, gap: 8 }}>
          {FULL_VERSIONS.map(({ label, icon, path }) => (
            <Button
              key={path}
              label={label}
              icon={icon}
              variant="secondary"
              small
              onPress={() => void openOutside(NEW_URL + path)}
            />
          ))}
        </View>
      </Panel>
      <Button
        label="Falar com a administração"
        icon="mail-outline"
        variant="secondary"
        onPress={() => void write()}
      />
      <Button label="Voltar" variant="ghost" onPress={leave} style={{ marginTop: 8 }} />
    </>
  );
}
