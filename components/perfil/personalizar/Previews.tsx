/*
 * Shows a live preview of either the panel or the booking page, drawn from the same style and
 * profile that the other parts of the screen change. Two buttons open the panel and the customer's
 * view as full routes.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

import { Button, Choices, Row, T } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePageStyle } from '@/lib/perfil/usePageStyle';

import { BookingPreview } from '../previa/BookingPreview';
import { PainelPreview } from '../previa/PainelPreview';

import { Part } from './Part';

/** What the choices of this screen look like. */
export function Previews({ isWide }: { isWide: boolean }) {
  const { profile } = useProfile();
  const { style } = usePageStyle();
  // Sizes the previews on narrow screens, less a margin: a window of 390 gives 310 for the panel
  // and 270 for the booking page. Wide screens use fixed widths.
  const { width } = useWindowDimensions();
  const [shown, setShown] = useState<'painel' | 'agendar'>('painel');
  // What both previews share. An empty name falls back to a sample text, and a brand colour that
  // is not set becomes null.
  const look = { style, business: profile.name || 'Seu negócio', brand: profile.brandColor ?? null };
  return (
    <Part>
      <Choices
        options={[
          ['painel', 'Painel (tablet)'],
          ['agendar', 'Página de agendamento'],
        ]}
        value={shown}
        onChange={setShown}
      />
      {shown === 'painel' ? (
        <PainelPreview {...look} width={isWide ? 600 : Math.min(620, width - 80)} />
      ) : (
        <BookingPreview
          {...look}
          profession={profile.profession}
          services={profile.services}
          width={isWide ? 300 : Math.min(300, width - 120)}
        />
      )}
      <T size={13} tone="muted">
        Prévia com clientes fictícios. Muda na hora conforme você ajusta.
      </T>
      <Row>
        <Button small variant="secondary" label="Abrir o painel" onPress={() => router.push('/painel')} />
        <Button
          small
          variant="secondary"
          label="Ver como o cliente"
          onPress={() => router.push('/agendar/previa?demo=1')}
        />
      </Row>
    </Part>
  );
}
