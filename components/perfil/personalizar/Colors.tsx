/*
 * Offers the main colour, the accent colour and the light or dark theme. Both colours use the same
 * chooser, with presets, a field for a typed code and a button that takes the colour away. There
 * is no save button: a choice goes straight to its store, and the new value comes back down as the
 * selected one.
 */
import { Button, Choices, Field, Row, T } from '@/components/ui';
import { useLiveField } from '@/lib/form/useLiveField';
import { ACCENT_PRESETS } from '@/lib/perfil/pagePresets';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { BRAND_PRESETS, isHex } from '@/lib/theme/colors';

import { Swatch } from '../Swatch';

import { Part } from './Part';

export function Colors() {
  // The main colour belongs to the profile, while accent and theme belong to the page style, so
  // the two choosers write to different places.
  const { profile, update } = useProfile();
  const { style, change } = usePageStyle();
  return (
    <Part title="Cores e tema">
      <ColorChoice
        title="Cor principal (botões)"
        presets={BRAND_PRESETS}
        color={profile.brandColor ?? null}
        onChange={(brandColor) => update({ brandColor })}
        label="Outra cor (ex.: #10B981)"
        example="#10B981"
        none="Padrão"
      />
      <ColorChoice
        title="Cor de destaque no painel e na página (opcional)"
        presets={ACCENT_PRESETS}
        color={style.accent}
        onChange={(accent) => change({ accent })}
        label="Outra cor de destaque"
        example="#2EE59D"
        none="Sem destaque"
      />
      <T size={14} weight="600">
        Tema do painel e da página
      </T>
      <Choices
        options={[
          ['auto', 'Automático'],
          ['light', 'Claro'],
          ['dark', 'Escuro'],
        ]}
        value={style.mode}
        onChange={(mode) => change({ mode })}
      />
      <T size={13} tone="muted">
        Automático segue o aparelho; com foto escura, fica escuro.
      </T>
    </Part>
  );
}

type Props = {
  title: string;
  presets: string[];
  /**
   * Null means that no colour is set: the field is then empty and the button that clears it is
   * hidden.
   */
  color: string | null;
  onChange: (color: string | null) => void;
  label: string;
  example: string;
  /** The button that takes the colour away. */
  none: string;
};

/**
 * Holds no colour of its own. A swatch is marked when its text equals the colour exactly, so
 * presets and stored codes must agree in upper and lower case.
 */
function ColorChoice({ title, presets, color, onChange, label, example, none }: Props) {
  // The check turns a valid code into capitals, "#10b981" into "#10B981", and gives null for what
  // is not a colour yet, such as a half-typed "#10B".
  const code = useLiveField(color ?? '', (typed) => (isHex(typed) ? typed.toUpperCase() : null), onChange);
  return (
    <>
      <T size={14} weight="600">
        {title}
      </T>
      <Row>
        {presets.map((preset) => (
          <Swatch key={preset} color={preset} selected={preset === color} onPress={() => onChange(preset)} />
        ))}
      </Row>
      <Field
        {...code}
        label={label}
        placeholder={example}
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={7}
      />
      {color && <Button small variant="ghost" label={none} onPress={() => onChange(null)} />}
    </>
  );
}
