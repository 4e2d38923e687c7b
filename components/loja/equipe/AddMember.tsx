/*
 * Shows a button that gives way to an empty MemberForm once pressed; the form's onClose, called
 * after saving or cancelling, brings the button back.
 */
import { useState } from 'react';

import { Button } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MemberForm } from './MemberForm';

export function AddMember() {
  const { sp } = useTheme();
  const [isOpen, setOpen] = useState(false);
  if (isOpen) return <MemberForm onClose={() => setOpen(false)} />;
  return (
    <Button
      icon="person-add"
      label="Adicionar profissional"
      onPress={() => setOpen(true)}
      style={{ marginBottom: sp(14) }}
    />
  );
}
