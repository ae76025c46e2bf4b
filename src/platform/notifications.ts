/** Asks whether the phone may notify the user, and resolves with the accepted templates: all or none. */
export async function acceptedNotifications(templates: string[]): Promise<string[]> {
  if (!('Notification' in globalThis)) return []
  return (await Notification.requestPermission()) === 'granted' ? templates : []
}
