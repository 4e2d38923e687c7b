/** The copies in the cloud: how often, now, and those that are there. */
export function CloudBackupPanel() {
  return null;
}
