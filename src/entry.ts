// Both have to be in place before the router shows the first screen, which it does at its import.
import './timeZoneAtStart';
import './notificationsAtStart';
import 'expo-router/entry-classic';
