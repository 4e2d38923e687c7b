import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

/** The form that a screen has above its list. Whoever edits something far down the list is led to it. */
export function useTopForm() {
  const scroller = useRef<ScrollView>(null);
  /** The id of what is in it, or a word for something new; null while it is closed. */
  const [open, setOpen] = useState<string | null>(null);
  const edit = (id: string) => {
    setOpen(id);
    scroller.current?.scrollTo({ y: 0 });
  };
  return { scroller, open, setOpen, edit, close: () => setOpen(null) };
}
