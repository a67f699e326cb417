/** Where meetings are held online: the administration knows the codes, everybody reads the names. */
export const platforms: Record<string, string> = {
  zoom: 'Zoom',
  meet: 'Google Meet',
  goto: 'GoToMeeting',
  teams: 'Microsoft Teams',
  discord: 'Discord',
  other: 'inna',
};
