import 'expo-router/entry-classic';
