import { registerRootComponent } from 'expo';
import { StatusBar } from 'expo-status-bar';
import { Text, View } from 'react-native';

/** A minimal app, to compare start times with. */
function EmptyApp() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text testID="empty">Nothing here yet</Text>
      <StatusBar style="auto" />
    </View>
  );
}

registerRootComponent(EmptyApp);
