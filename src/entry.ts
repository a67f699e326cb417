// Both have to be in place before the router shows the first screen, which it does at its import.
import './timeZoneAtStart';
import './notificationsAtStart';
// A key in the browser, which has to answer on every screen.
import './device/backButton';
import 'expo-router/entry-classic';
