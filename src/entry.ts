import './notificationsAtStart';
import 'expo-router/entry-classic';
