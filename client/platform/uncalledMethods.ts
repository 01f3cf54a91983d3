/** What the app's code knows of a host's native modules, but no screen calls. Hosts leave it out. */
export interface UncalledMethods {
  ApplicationModule: { setStatusBarTranslucent(value: boolean): Promise<boolean> };
  LiveMeModule: {
    clearUnreadCount(): Promise<unknown>;
    /**
     * Alone in this group, it answers with a typed value. The others resolve to `unknown`, which a
     * caller has to narrow before use.
     */
    fetchSpotlight(code: number): Promise<string>;
    onProfilePress(): Promise<unknown>;
    onFilterPress(): Promise<unknown>;
    onSearchPress(): Promise<unknown>;
    onRankingPress(): Promise<unknown>;
  };
  PaywallModule: {
    showPaywall(request: string): Promise<string | null>;
    getCountryCode(): Promise<string | null>;
  };
  IntentModule: { openAppNotificationSettings(): Promise<unknown> };
  AuthModule: { startSignInWithApple(): Promise<unknown> };
  /**
   * Each dialog takes its input as one string and answers with a string or null, so a caller has
   * to handle null apart from a rejected promise.
   */
  UiModule: {
    showSingleChoiceInputDialog(request: string): Promise<string | null>;
    showMultipleChoiceInputDialog(request: string): Promise<string | null>;
    showDatePicker(value: string): Promise<string | null>;
    showRangeDialog(request: string): Promise<string | null>;
  };
}
