export type SettingsPage = 'bluetooth' | 'nfc' | 'location';
