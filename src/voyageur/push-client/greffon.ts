/** What the Android shell lends for notifications. Its answers come from outside: they are read where they are used. */
export interface GreffonPush {
  checkPermissions(): Promise<{ receive: string }>;
  requestPermissions(): Promise<{ receive: string }>;
  /** The token comes later, through the "registration" event. */
  register(): Promise<void>;
  addListener(
    evenement: "registration" | "pushNotificationActionPerformed",
    suite: (contenu: unknown) => void,
  ): Promise<unknown>;
}

declare global {
  interface Window {
    Capacitor?: { Plugins?: { PushNotifications?: GreffonPush } };
  }
}
