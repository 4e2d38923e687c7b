/*
 * Ends the onboarding steps with what was prepared for the trade, a few ways to use the app and an
 * offer to start with sample data. The trade summary reads the profile and kit itself, while
 * areas, loading and finish come from the wizard. The sample button is the only control here.
 */
import { View } from 'react-native';

import { Button, IconCircle, T, type IconName } from '@/components/ui';
import { counted } from '@/lib/format/words';
import { firstServices } from '@/lib/perfil/kits/presets';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { runsBusiness } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Highlight } from './Highlight';
import { Lead } from './texts';
import type { Wizard } from './useWizard';

/**
 * Each pair is an icon and its text. The icon name is also the React key, so two rows can't share
 * an icon.
 */
const WAYS: [icon: IconName, text: string][] = [
  ['today-outline', 'No Início, “Hoje na sua vida” mostra o que vence, quanto sobra e o que fazer.'],
  ['add-circle-outline', 'Use o botão + para lançar gastos, vendas e atendimentos rápido.'],
  [
    'chatbubbles-outline',
    'O Assistente responde quanto dá para gastar, o que pagar primeiro e quanto guardar.',
  ],
  ['help-circle-outline', 'Dúvidas? Mais › Ajuda tem respostas e passo a passo.'],
];

/**
 * runsBusiness decides both whether the trade summary appears and whether the text names business
 * samples, so the two stay in step. The promise from finish is dropped with void; loading is what
 * shows progress on the button.
 */
export function ReadyStep({ areas, loading, finish }: Wizard) {
  const { sp } = useTheme();
  return (
    <>
      {runsBusiness(areas) && <KitReady hasServices={areas.includes('servicos')} />}
      <View style={{ gap: sp(12), marginBottom: sp(20) }}>
        {WAYS.map(([icon, text]) => (
          <View key={icon} style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
            <IconCircle icon={icon} size={36} area="sistema" />
            <T size={14} style={{ flex: 1 }}>
              {text}
            </T>
          </View>
        ))}
      </View>
      <Lead>
        {`Quer ver o app funcionando antes de cadastrar? Carregue exemplos (finanças da casa${
          runsBusiness(areas) ? ', clientes, agenda, produtos e vendas' : ''
        }). Seus dados reais nunca são misturados e os exemplos saem com um toque em Ajustes › Dados.`}
      </Lead>
      <Button
        label="Começar com dados de exemplo"
        icon="sparkles-outline"
        variant="secondary"
        loading={loading}
        onPress={() => void finish({ withDemo: true })}
      />
    </>
  );
}

/** What the app has prepared for the trade. */
function KitReady({ hasServices }: { hasServices: boolean }) {
  const { profession } = useProfile().profile;
  const { kind, emoji, label } = useKit().kit;
  // The presets are looked up only when the service area was chosen. An empty list hides the line
  // with the count, while the line about messages stays.
  const services = hasServices ? firstServices(profession) : [];
  // A trade of kind 'outro' gets no summary. The check comes after the hooks, which have to run on
  // each render. Past it, the heading uses the profession and falls back to the kit's label when
  // that is empty.
  if (kind === 'outro') return null;
  return (
    <Highlight>
      <T size={15} weight="700">{`${emoji} Já deixei pronto para ${(profession || label).toLowerCase()}`}</T>
      {services.length > 0 && (
        <T size={14}>
          {`• ${counted(services.length, 'serviço')} com tempo e prazo de velmora (preços são sugestão: ajuste em Mais › Serviços)`}
        </T>
      )}
      <T size={14}>• Convite de velmora e lembrete no seu jeito de falar</T>
      {hasServices && <T size={14}>• Atalhos do Início e do Mais na ordem do seu trabalho</T>}
    </Highlight>
  );
}
