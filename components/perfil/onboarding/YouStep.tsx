/*
 * Asks for the name, the trade and the areas of life, and writes each answer as it is given: the
 * name to the profile, the trade through pickTrade, the areas through setAreas. On mount it fills
 * an empty name from the sign-up, or else puts the cursor in the name field. Picking a trade also
 * sets the areas, so the boxes below follow the chip and can then be changed by hand.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { TextInput } from 'react-native';

import { Field, T } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { takeSignupName } from '@/lib/conta/signupName';
import { ONLY_HOME, QUICK_PROFS } from '@/lib/perfil/onboarding/trades';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { HOME_ORDER, toggleArea } from '@/lib/theme/areas';

import { AreaChoice } from './AreaChoice';
import { Chips } from './Chips';
import { Highlight } from './Highlight';
import { Lead, Question } from './texts';
import type { Wizard } from './useWizard';

export function YouStep({ areas, setAreas, pickTrade }: Wizard) {
  const { profile, update } = useProfile();
  const { name, profession } = profile;
  const { user } = useAuth();
  const nameField = useRef<TextInput>(null);
  // An effect event reads the name and user of the latest render, so the effect below can keep an
  // empty dependency list. With the name as a dependency it would run again while someone types.
  const begin = useEffectEvent(() => {
    // Comes before the check of the name, so the sign-up name is asked for even when the profile
    // has a name already, which then wins.
    const signedUpAs = takeSignupName(user?.identifier);
    if (name) return;
    if (signedUpAs) update({ name: signedUpAs });
    // Only then: the keyboard covers the choice below.
    else nameField.current?.focus();
  });
  useEffect(() => begin(), []);

  // An empty profession is not enough, as nobody has picked anything at first. With the areas
  // "pessoal" and "servicos" and no profession, no chip is marked.
  const onlyHome = profession === '' && areas.length === 1 && areas[0] === 'pessoal';
  return (
    <>
      <Lead>
        Para quem mistura o dinheiro da casa com o do trabalho: o Velmora separa os dois e organiza tudo num
        app só. Leva menos de 2 minutos; o resto fica para depois.
      </Lead>
      <Highlight icon="git-compare-outline">
        Casa de um lado, negócio do outro: cada um com os seus números. Nada é somado entre os dois.
      </Highlight>
      <Field
        ref={nameField}
        label="Seu nome"
        placeholder="Ex.: Joana"
        value={name}
        onChangeText={(typed) => update({ name: typed })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Question>Qual é o seu trabalho? (sugerimos as áreas)</Question>
      <Chips
        labels={QUICK_PROFS}
        isSelected={(label) => (label === ONLY_HOME ? onlyHome : label === profession)}
        onPick={pickTrade}
      />
      <Question>Marque o que faz parte da sua vida</Question>
      {HOME_ORDER.map((area) => (
        <AreaChoice
          key={area}
          area={area}
          checked={areas.includes(area)}
          onPress={() => setAreas(toggleArea(areas, area))}
        />
      ))}
      <T size={13} tone="muted">
        {areas.length > 1
          ? 'Combine quantas quiser. Dá para mudar depois no topo do Início.'
          : 'Combine quantas quiser. Dá para mudar depois em Mais › Ativar outra área.'}
      </T>
    </>
  );
}
