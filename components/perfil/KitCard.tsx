/*
 * Decides whether the kit of the current profession is still worth offering, and handles both
 * answers to it. Taking the kit applies it, puts the card away as a refusal would, and leads to
 * the services screen. The answer is held twice: in state for this mount, and in the account's
 * keys for later ones.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Card, Ico, Row, T } from '@/components/ui';
import { useAccount } from '@/lib/data/account';
import { counted } from '@/lib/format/words';
import { missingServices } from '@/lib/perfil/kits/kitPatch';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** Offers the kit of the profession until it is taken up or put away. */
export function KitCard() {
  const router = useRouter();
  const account = useAccount();
  const { profile } = useProfile();
  const { kit, pending, apply } = useKit();
  const { c, fs, sp } = useTheme();
  const { show } = useToast();
  // One key for each kind of kit, so an answer given to one kit says nothing about another.
  const key = `kit_dismissed_${kit.kind}`;
  // Another profession has a card of its own.
  const [putAway, setPutAway] = useState<string | null>(null);
  // State hides the card at once, without waiting for the key to be written; the stored '1' hides
  // it when it is mounted again.
  if (!account || !pending || putAway === key || account.keys.get(key) === '1') return null;

  const hide = () => {
    setPutAway(key);
    // Not kept, the card only comes back once more.
    account.keys.set(key, '1').catch(() => {});
  };
  const take = () => {
    apply({ addServices: true });
    hide();
    show('Kit aplicado. Ajuste preços em Mais › Serviços.');
    router.push('/ajustes/servicos');
  };

  // With 6 services missing the text opens with that count; with none missing that part is left
  // out and only the invitation and shortcuts are named.
  const missing = missingServices(kit, profile.services).length;
  return (
    <Card>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: sp(6) }}>
        <Ico name="sparkles-outline" size={fs(22)} color={c.accentInk} />
        <T heading={2} weight="800" style={{ flex: 1 }}>
          {`Kit ${kit.label} pronto para usar`}
        </T>
      </View>
      <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
        {(missing > 0 ? `${counted(missing, 'serviço')} com tempo de velmora, ` : '') +
          `convite de velmora no jeito de ${kit.label.toLowerCase()} e atalhos no Início. ` +
          'Nada do que você já cadastrou é apagado.'}
      </T>
      <Row>
        <Button label="Aplicar kit" icon="sparkles-outline" small onPress={take} />
        <Button label="Agora não" variant="ghost" small onPress={hide} />
      </Row>
    </Card>
  );
}
