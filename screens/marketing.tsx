/*
 * Offers post ideas for the person's line of business, as this week's list or a month's calendar.
 * Everything comes from useLife: while it is empty a skeleton shows, without a business area a
 * hint to enable one, and otherwise the chosen view with a button to the WhatsApp campaigns.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { IdeaBlock } from '@/components/home/life/IdeaBlock';
import { PostCalendar } from '@/components/perfil/marketing/PostCalendar';
import { Button, Choices, EmptyState, Panel, Screen, SkeletonList, T } from '@/components/ui';
import { counted } from '@/lib/format/words';
import { useLife } from '@/lib/life/useLife';
import { PRESETS } from '@/lib/perfil/kits/presets';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The first entry of each pair is the value kept in the view state, so it must match the union
 * declared there.
 */
const VIEWS = [
  ['semana', 'Esta semana'],
  ['mes', 'Calendário do mês (30 dias)'],
] as const;

export default function Marketing() {
  const { push } = useRouter();
  const { sp } = useTheme();
  const life = useLife();
  const [view, setView] = useState<'semana' | 'mes'>('semana');
  // Falls back to "outro" while life is still loading, so the subtitle can be built before the
  // data arrives.
  const kind = life?.kind ?? 'outro';
  // "outro" gets a general sentence; any other kind is looked up in PRESETS and its label lowered
  // to fit mid-sentence, so each of those kinds needs an entry there.
  const subtitle =
    kind === 'outro'
      ? 'Ideias de post para o seu negócio'
      : `Ideias para ${PRESETS[kind].label.toLowerCase()}`;
  return (
    <Screen title="Marketing" subtitle={subtitle} back bottomPad={24}>
      {!life ? (
        <SkeletonList />
      ) : !life.business ? (
        <EmptyState
          icon="megaphone-outline"
          title="Ligue a área do seu negócio"
          text="As ideias de post aparecem quando você usa Serviços ou Loja."
        />
      ) : (
        <>
          <View style={{ marginBottom: sp(14) }}>
            <Choices options={VIEWS} value={view} onChange={setView} />
          </View>
          {view === 'mes' ? (
            <PostCalendar context={life.mk} />
          ) : (
            <>
              <Panel title={`${counted(life.ideas.length, 'ideia')} para esta semana`}>
                {life.ideas.map((idea, place) => (
                  <IdeaBlock key={idea.id} idea={idea} last={place === life.ideas.length - 1} />
                ))}
              </Panel>
              <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
                As ideias mudam toda semana e usam os seus dados (horários livres, aniversariantes, clientes
                sumidos, o que mais vende). Copie a legenda e poste no Instagram ou no status do WhatsApp.
              </T>
            </>
          )}
          <Button variant="secondary" label="Campanhas no WhatsApp" onPress={() => push('/campanhas')} />
        </>
      )}
    </Screen>
  );
}
