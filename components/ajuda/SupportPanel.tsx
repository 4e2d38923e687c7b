/*
 * Gathers the ways to reach support: mail, chat, the feedback screen and a public page about the
 * makers. A dot and a headline tell whether support is open at the moment. The feedback screen is
 * a route inside the app, while the public page is opened outside it.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import {
  inSupportHours,
  SUPPORT_HOURS,
  SUPPORT_SLA,
  SUPPORT_WHATSAPP,
  supportMailto,
} from '@/lib/ajuda/support';
import { NEW_URL } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { build } from '@/native/build';
import { openOutside } from '@/native/links';

import { useSupportMail } from './useSupportMail';

/** The ways to the people who make the app. */
export function SupportPanel() {
  const { c, sp } = useTheme();
  const { push } = useRouter();
  const write = useSupportMail();
  const chat = useWhatsApp();
  // Worked out at each render, with no timer here, so the notice changes only when the panel
  // renders again. It affects just the dot and the headline; the buttons can be used at any hour.
  const open = inSupportHours();
  // Goes into the mail after two line breaks, which leaves room above it for the person's own
  // words. An unknown version is written as "?", so the line stays readable.
  const signature = `— Versão ${build.version ?? '?'} · ${build.platform}. Não envie senhas nem dados de clientes.`;
  return (
    <Panel title="Falar com uma pessoa">
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <View style={{ width: 10, height: 10, borderRadius: 5, backgroundColor: open ? c.green : c.muted }} />
        <T size={15} weight="700" style={{ flex: 1 }}>
          {open ? 'Atendimento aberto agora' : 'Fora do horário: respondemos no próximo dia útil'}
        </T>
      </View>
      <T size={13} tone="muted" style={{ marginTop: 4 }}>
        {`${SUPPORT_HOURS}. ${SUPPORT_SLA}`}
      </T>
      <View style={{ marginTop: sp(12), marginBottom: 4, gap: 8 }}>
        <Button
          small
          icon="mail-outline"
          label="Escrever para o suporte"
          onPress={() => write(supportMailto('Ajuda com o Velmora', `\n\n${signature}`))}
        />
        {SUPPORT_WHATSAPP !== '' && (
          <Button
            small
            variant="secondary"
            icon="whatsapp"
            label="WhatsApp do suporte"
            onPress={() => chat(SUPPORT_WHATSAPP, '')}
          />
        )}
        <Button
          small
          variant="secondary"
          icon="chatbubble-ellipses-outline"
          label="Enviar sugestão ou problema"
          onPress={() => push('/feedback')}
        />
        <Button
          small
          variant="ghost"
          icon="person-outline"
          label="Quem faz o Velmora"
          onPress={() => void openOutside(`${NEW_URL}/quem-faz`)}
        />
      </View>
    </Panel>
  );
}
