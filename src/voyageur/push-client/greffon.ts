/** The notification plugin of the Android application. Its answers come from outside: check them where you use them. */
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
