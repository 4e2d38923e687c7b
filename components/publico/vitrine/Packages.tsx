/*
 * Lists the packages on offer, each with its price, what a session comes to and what it saves.
 * There is no checkout here: "Quero este" opens a chat with the request already written or,
 * without a chat link, the booking page.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import type { StorefrontPackage } from '@/lib/perfil/areaSettings';
import { waLink } from '@/lib/perfil/whatsapp';
import type { PublicStorefront } from '@/lib/publico/answers';
import { packageDeal, unitPrice } from '@/lib/publico/packageDeal';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { openOutside } from '@/native/links';

import { PageHost } from '../frame/PageHost';
import { Tap } from '../frame/Tap';

import { Section } from './Section';

type Props = { slug: string; business: PublicStorefront };

export function Packages({ slug, business }: Props) {
  const { open } = useContext(PageHost);
  const { c, sp } = useTheme();
  const { packages, services, professional, whatsapp } = business;

  // Names the package, its sessions and its price, so that the professional can tell from the
  // message alone which offer is meant: `pacote "10 cortes" (10 sessões por …)`.
  const wish = ({ name, sessions, price }: StorefrontPackage) =>
    `Olá, ${professional}! Tenho interesse no pacote "${name}" (${counted(sessions, 'sessão', 'sessões')} por ${brl(price)}).`;

  return (
    <Section title="Pacotes">
      {packages.map((offer, place) => {
        // An offer is known by its place in the list, which serves as its key. Place 0 also goes
        // without the line on top that parts the others.
        const { name, sessions, price, note } = offer;
        // The deal is measured against a unit price looked up among the services. `save` is a
        // percentage: 20 adds "Economize 20%", while 0 or less adds nothing.
        const { each, save } = packageDeal(offer, unitPrice(offer, services));
        // `href` and `onPress` below both choose by this link, and have to agree: the first is the
        // address that the link shows, the second is what a tap opens.
        const chat = waLink(whatsapp, wish(offer));
        // Leads to the booking page as a whole: the package is not passed along.
        const booking = `/agendar/${slug}`;
        // An empty `note` is dropped by the filter before the join, so the line ends after the
        // price of a session with no loose dot.
        const line = [counted(sessions, 'sessão', 'sessões'), `${brl(each)} cada`, note];
        return (
          <Ends
            key={place}
            end={
              <View style={{ alignItems: 'flex-end', marginLeft: 'auto' }}>
                <T weight="800">{brl(price)}</T>
                <Tap
                  role="link"
                  href={chat ?? booking}
                  // Who steers the phone by voice says what stands there.
                  label={`Quero este. Quero o pacote ${name}`}
                  onPress={() => (chat ? void openOutside(chat) : open(booking))}
                  style={{ minHeight: 48, justifyContent: 'center' }}
                >
                  <T size={14} weight="700" tone="accent">
                    Quero este ›
                  </T>
                </Tap>
              </View>
            }
            style={{
              paddingVertical: sp(10),
              borderTopWidth: place > 0 ? 1 : 0,
              borderTopColor: c.border,
            }}
          >
            <T weight="700">{name}</T>
            <T size={14} tone="muted">
              {line.filter(Boolean).join(' · ')}
            </T>
            {save > 0 && <T size={14} weight="700" tone="green">{`Economize ${save}%`}</T>}
          </Ends>
        );
      })}
    </Section>
  );
}
