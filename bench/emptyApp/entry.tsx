import { registerRootComponent } from 'expo';
import { StatusBar } from 'expo-status-bar';
import { Text, View } from 'react-native';

/** What a new app shows before anybody has written a line of it. */
function EmptyApp() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text testID="empty">Nothing here yet</Text>
      <StatusBar style="auto" />
    </View>
  );
}

registerRootComponent(EmptyApp);
