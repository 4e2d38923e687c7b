import { useState } from 'react';

import { ProfilePhoto } from '@/components/perfil/ProfilePhoto';
import { Field } from '@/components/ui';
import { optionOf, PROF_OPTIONS, type ProfessionOption } from '@/lib/perfil/kits/options';
import { useKit } from '@/lib/perfil/kits/useKit';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { Chips } from './Chips';
import { KitLine } from './KitLine';
import { Lead, Question } from './texts';

const OTHER = 'Outro';
const labelsOf = (wanted: ProfessionOption['group']) =>
  PROF_OPTIONS.filter(({ group }) => group === wanted).map(({ label }) => label);

export function BusinessStep() {
  const { profile, update } = useProfile();
  const { apply } = useKit();
  const { profession } = profile;
  // Kept apart from the profession: who types "Pets e aquários" passes by the label "Pets".
  const [inOwnWords, setInOwnWords] = useState(
    profession === OTHER || (profession !== '' && !optionOf(profession)),
  );

  const chips = {
    isSelected: (label: string) => label === (inOwnWords ? OTHER : profession),
    onPick: (label: string) => {
      setInOwnWords(label === OTHER);
      apply({ profession: label });
    },
  };
  return (
    <>
      <Lead>
        Tenho um negócio de… Escolha a área para o app já vir com exemplos, mensagens e ideias de marketing do
        seu jeito.
      </Lead>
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
      <KitLine />
      <Question>Sua foto ou logo (opcional)</Question>
      <ProfilePhoto />
    </>
  );
}
