import { startTransition, useState, type ComponentProps } from 'react';
import { View } from 'react-native';

import { Field } from './Field';
import { useSearchPlace } from './InSight';

type Props = Omit<ComponentProps<typeof Field>, 'label' | 'value' | 'onChangeText'> & {
  label?: string;
  onSearch: (text: string) => void;
};

/** Shows each letter at once; the list, which is slower to draw, follows as soon as it can. */
export function SearchField({ label = 'Buscar', onSearch, ...input }: Props) {
  const [text, setText] = useState('');
  const type = (typed: string) => {
    setText(typed);
    startTransition(() => onSearch(typed));
  };
  const { box, ...place } = useSearchPlace(text);
  return (
    <View ref={box}>
      <Field autoCorrect={false} {...input} {...place} label={label} value={text} onChangeText={type} />
    </View>
  );
}
