/** Asks for the permission to show notifications. Resolves with all templates, or with none if the user declines. */
export async function acceptedNotifications(templates: string[]): Promise<string[]> {
  if (!('Notification' in globalThis)) return []
  return (await Notification.requestPermission()) === 'granted' ? templates : []
}
