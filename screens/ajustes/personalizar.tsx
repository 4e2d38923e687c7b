/*
 * Sets the previews beside or above the controls for the look of the panel and the booking page,
 * depending on the window width. The picture sections share one picking state made here, while the
 * other sections get no props and find their data themselves.
 */
import { useWindowDimensions, View } from 'react-native';

import { BusinessPhoto } from '@/components/perfil/personalizar/BusinessPhoto';
import { Colors } from '@/components/perfil/personalizar/Colors';
import { Logo } from '@/components/perfil/personalizar/Logo';
import { PanelContent } from '@/components/perfil/personalizar/PanelContent';
import { Previews } from '@/components/perfil/personalizar/Previews';
import { StartingPoint } from '@/components/perfil/personalizar/StartingPoint';
import { Texts } from '@/components/perfil/personalizar/Texts';
import { usePicking } from '@/components/perfil/personalizar/usePicking';
import { Screen } from '@/components/ui';

/**
 * The previews take 640 and the gap 24, so at 980 at most 316 remain for the controls.
 */
const WIDE = 980;

export default function Personalizar() {
  const isWide = useWindowDimensions().width >= WIDE;
  const pictures = usePicking();
  // In a reversed row the first child stands on the right, so the previews come right of the
  // controls when wide and above them when narrow.
  return (
    <Screen
      title="Personalizar painel e agendamento"
      subtitle="A cara do seu negócio no tablet e no link do cliente"
      back
      widest={1240}
    >
      <View style={isWide && { flexDirection: 'row-reverse', alignItems: 'flex-start', gap: 24 }}>
        <View style={isWide && { width: 640 }}>
          <Previews isWide={isWide} />
        </View>
        <View style={isWide && { flex: 1 }}>
          <StartingPoint />
          <BusinessPhoto {...pictures} />
          <Logo {...pictures} />
          <Colors />
          <Texts />
          <PanelContent />
        </View>
      </View>
    </Screen>
  );
}
