/*
 * Looks a word up in the glossary and shows it as a button that unfolds its explanation
 * underneath. Whether it is open is kept in each Term by itself, so several can be open side by
 * side.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Press, T } from '@/components/ui';
import { entryOf } from '@/lib/escola/glossary';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** A word of the glossary, which explains itself when it is pressed. */
export function Term({ term, label = term }: { term: string; label?: string }) {
  const { c, sp } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const entry = entryOf(term);
  // A word without an entry stays plain bold text, with nothing to press. The lookup goes by term
  // and not by label: term "IR" with label "Imposto de Renda" finds the entry for "IR".
  if (!entry) return <T weight="700">{label}</T>;
  const box = { backgroundColor: c.surface2, borderRadius: 12, padding: sp(10) };
  return (
    <View style={{ maxWidth: '100%' }}>
      <Press
        label={`${label}: ver o que é`}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{ minHeight: 44, justifyContent: 'center' }}
      >
        <T weight="700">
          <T weight="700" style={{ textDecorationLine: 'underline', textDecorationStyle: 'dotted' }}>
            {label}
          </T>
          {' ⓘ'}
        </T>
      </Press>
      {isOpen && (
        <View style={box}>
          <T size={14} tone="muted">
            {entry[1]}
          </T>
        </View>
      )}
    </View>
  );
}
