/*
 * Draws the row of secondary actions for a business: chat, share, install, map and Instagram.
 * Those that lack their data are left out, while sharing is offered to everyone. Chat, map and
 * Instagram lead out through `openOutside`; sharing and installing act on the spot and may change
 * what the row shows, by way of `copied` and `hint`.
 */
import { useState } from 'react';

import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { useCopied } from '@/components/ui/useCopied';
import { firstName } from '@/lib/format/names';
import { osmLink } from '@/lib/perfil/mapLink';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { waLink } from '@/lib/perfil/whatsapp';
import type { PublicStorefront } from '@/lib/publico/answers';
import { useBrandApp } from '@/lib/publico/useBrandApp';
import { openOutside } from '@/native/links';
import { settings } from '@/native/settings';
import { shareText } from '@/native/share';

import { Button } from '../frame/Button';

type Props = { slug: string; business: PublicStorefront };

/** The small buttons below the one that books. */
export function Contact({ slug, business }: Props) {
  const { professional, photo, whatsapp, address, instagram } = business;
  // One link serves both ways to share: it ends the text for the share sheet, and it is what
  // `copy` copies.
  const link = `${APP_URL}/p/${slug}`;
  const [copied, copy] = useCopied(link);
  // The install button has two behaviours. If `canInstall` is set, it calls `install()`;
  // otherwise, on iOS and not yet standalone, it can only show how to do it by hand. With neither,
  // there is no button.
  const app = useBrandApp(slug, { name: professional, photo });
  // Set by the install button and never set back, so the instructions stay once they are shown.
  const [hint, setHint] = useState(false);

  // The greeting is already written when the chat opens. If `waLink` gives no link, the button is
  // left out.
  const chat = waLink(whatsapp, `Olá, ${professional}! Vi sua página e queria tirar uma dúvida.`);
  const share = async () => {
    // Whoever closes the share sheet has nothing to be told; a computer without one copies the link.
    const shared = await shareText(`${professional} — agende online: ${link}`).catch(() => true);
    // Only a plain false leads to a copy: a rejected share has become true above. After copying,
    // the label of the button turns to "Link copiado", for eye and screen reader alike.
    if (!shared) copy();
  };
  // Spread into each button before its own props. Without `as const` the variant would widen to
  // `string` in this object.
  const small = { small: true, variant: 'secondary' as const };
  return (
    <>
      <Row style={{ alignSelf: 'stretch', justifyContent: 'center' }}>
        {chat && (
          <Button
            {...small}
            icon="chat"
            label="WhatsApp"
            accessibilityLabel={`Conversar com ${professional} pelo WhatsApp`}
            onPress={() => void openOutside(chat)}
          />
        )}
        <Button
          {...small}
          icon="share"
          label={copied ? 'Link copiado' : 'Compartilhar'}
          accessibilityLabel={copied ? 'Link copiado' : 'Compartilhar esta página'}
          onPress={() => void share()}
        />
        {(app.canInstall || (app.ios && !app.standalone)) && (
          <Button
            {...small}
            icon="download"
            label={`Instalar o app de ${firstName(professional)}`}
            accessibilityLabel={`Instalar o app de ${professional} no celular`}
            onPress={() => (app.canInstall ? void app.install() : setHint(true))}
          />
        )}
        {address !== '' && (
          <Button
            {...small}
            icon="pin"
            label={address}
            accessibilityLabel={`Endereço: ${address}. Abrir no mapa`}
            onPress={() => void openOutside(osmLink(address))}
          />
        )}
        {instagram !== '' && (
          <Button
            {...small}
            label={`@${instagram}`}
            onPress={() => void openOutside(`${settings.instagram}/${instagram}`)}
          />
        )}
      </Row>
      {hint && (
        <T size={14} tone="muted" accessibilityLiveRegion="polite" style={{ textAlign: 'center' }}>
          No iPhone: toque em Compartilhar (□↑) e depois em &quot;Adicionar à Tela de Início&quot;.
        </T>
      )}
    </>
  );
}
