export { inviteTemplate } from './inviteTemplate';
export { kitPatch, kitPending, missingServices, type KitPatch } from './kitPatch';
export { homeShortcuts, menuHighlights } from './menu';
export { optionOf, PROF_OPTIONS, type ProfessionOption } from './options';
export { presetFor, PRESETS } from './presets';
export type { KitBooking, KitService, ProfessionKit } from './records';
export { SHORTCUTS, type HomeShortcut, type ShortcutId } from './shortcuts';
