import { useTheme } from './ThemeProvider';

/** Of what is told once: whether the person has seen it, and what notes that down. */
export function useSeen(id: string): [isSeen: boolean, end: () => void] {
  const { prefs, setPrefs } = useTheme();
  const { tipsSeen = [] } = prefs;
  const isSeen = tipsSeen.includes(id);
  const end = () => {
    if (!isSeen) setPrefs({ tipsSeen: [...tipsSeen, id] });
  };
  return [isSeen, end];
}
