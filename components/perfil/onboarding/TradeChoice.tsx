import { useState } from 'react';

import { Field } from '@/components/ui';
import { optionOf, PROF_OPTIONS, type ProfessionOption } from '@/lib/perfil/kits/options';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { Chips } from './Chips';
import { Question } from './texts';

const OTHER = 'Outro';
const labelsOf = (wanted: ProfessionOption['group']) =>
  PROF_OPTIONS.filter(({ group }) => group === wanted).map(({ label }) => label);

/** The trade of the business: one of those that the app knows, or one in the person's own words. */
export function TradeChoice({ onPick }: { onPick: (trade: string) => void }) {
  const { profile, update } = useProfile();
  const { profession } = profile;
  // Kept apart from the profession: who types "Pets e aquários" passes by the label "Pets".
  const [inOwnWords, setInOwnWords] = useState(
    profession === OTHER || (profession !== '' && !optionOf(profession)),
  );

  const chips = {
    isSelected: (label: string) => label === (inOwnWords ? OTHER : profession),
    onPick: (label: string) => {
      setInOwnWords(label === OTHER);
      onPick(label);
    },
  };
  return (
    <>
      <Chips labels={labelsOf('geral')} {...chips} />
      {inOwnWords && (
        <Field
          label="Qual?"
          placeholder="Ex.: Fotógrafo, Arquiteta, Costureira"
          value={profession === OTHER ? '' : profession}
          onChangeText={(typed) => update({ profession: typed || OTHER })}
        />
      )}
      <Question>Beleza</Question>
      <Chips labels={labelsOf('beleza')} {...chips} />
    </>
  );
}
