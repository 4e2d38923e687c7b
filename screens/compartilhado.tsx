/*
 * Takes what was shared with the app and hands it to SharedContent, redirects if the result is a
 * path, or explains how to share if there is nothing.
 */
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { SharedContent } from '@/components/pessoal/captura/SharedContent';
import { Screen, T } from '@/components/ui';
import { sharedByLink, takeShared, type SharedLink } from '@/lib/pessoal/captura/received';

export default function Compartilhado() {
  const link = useLocalSearchParams<SharedLink>();
  // Passed as an initializer, so takeShared runs on mounting and later renders keep its result.
  const [received] = useState(takeShared);
  // The link's parameters count only if nothing was taken.
  const shared = received ?? sharedByLink(link);
  if (typeof shared === 'string') return <Redirect href={shared} />;
  return (
    <Screen
      title="Lançar o que você compartilhou"
      subtitle="Lido no aparelho · você revisa antes de salvar"
      back
    >
      {shared ? (
        <SharedContent shared={shared} />
      ) : (
        <T tone="muted">
          Nada recebido. No celular, toque em Compartilhar num aviso do banco, numa mensagem ou na foto de um
          recibo e escolha o Velmora.
        </T>
      )}
    </Screen>
  );
}
