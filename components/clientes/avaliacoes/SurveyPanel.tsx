/*
 * Shows the recommendation score with its groups, and edits what the rating page asks: whether to
 * ask for a score, and one extra question. The score switch is stored on press, while the question
 * waits for its button. Both live in the same survey object of the profile, so each write has to
 * carry the other along.
 */
import { View } from 'react-native';

import { Button, Chip, Field, Panel, Row, T } from '@/components/ui';
import { npsLabel, surveySummary } from '@/lib/clientes/ratings';
import { LONGEST_QUESTION, readQuestion } from '@/lib/clientes/surveyForm';
import { useData } from '@/lib/data/records/DataProvider';
import { useForm } from '@/lib/form/useForm';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/** Who would recommend the business, and what the rating page asks beside the stars. */
export function SurveyPanel() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  // Only an explicit false switches the score off. A profile with no survey settings yet counts as
  // asking for it.
  const asksScore = profile.survey?.nps !== false;
  const { field, submit } = useForm({ question: profile.survey?.question ?? '' }, readQuestion);

  // The stored survey is spread first, so the question survives the flip. What is written is the
  // opposite of what the chip shows: with sim on screen, nps becomes false.
  const flip = () => update(({ survey }) => ({ survey: { ...survey, nps: !asksScore } }));
  const save = async () => {
    // The score setting is carried over in the same way. Writing only the question would drop it,
    // and a score that had been switched off would be asked for again.
    const isSaved = await submit((question) => update(({ survey }) => ({ survey: { ...survey, question } })));
    if (isSaved) show('Pesquisa salva.');
  };
  return (
    <Panel title="Pesquisa de satisfação">
      <Nps />
      <View style={{ alignItems: 'flex-start', marginVertical: sp(14) }}>
        <Chip
          label={`Perguntar nota 0–10: ${asksScore ? 'sim' : 'não'}`}
          selected={asksScore}
          onPress={flip}
        />
      </View>
      <Field
        {...field('question')}
        label="Pergunta extra (opcional)"
        placeholder="Ex.: O que podemos melhorar?"
        hint="Aparece na página de avaliação, junto das estrelas."
        maxLength={LONGEST_QUESTION}
      />
      <Button
        small
        label="Salvar pergunta"
        onPress={() => void save()}
        style={{ alignSelf: 'flex-start', marginBottom: sp(4) }}
      />
    </Panel>
  );
}

function Nps() {
  // A missing score shows as a dash and is read aloud as sem dados. A score of 0 is a real result
  // and stays a number, since only null and undefined fall back.
  const { nps, npsCount, groups } = surveySummary(useData().appointments);
  return (
    <>
      <Row style={{ justifyContent: 'space-between' }}>
        <T size={28} weight="800" accessibilityLabel={`NPS ${nps ?? 'sem dados'}`}>
          {`NPS ${nps ?? '—'}`}
        </T>
        <T weight="700">{npsLabel(nps)}</T>
      </Row>
      <T size={14} tone="muted">
        {`${npsCount} resposta(s) · ${counted(groups.promotor, 'promotor', 'promotores')} (9–10), ${counted(groups.neutro, 'neutro')}, ${counted(groups.detrator, 'detrator', 'detratores')} (0–6).`}
      </T>
    </>
  );
}
