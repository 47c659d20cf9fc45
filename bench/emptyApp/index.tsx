/** The least that an app of this kind can be: what its start costs, no code of ours can save. */
import { Text } from 'react-native'
import { registerRootComponent } from 'expo'

function EmptyApp() {
  return <Text>Nothing here</Text>
}

registerRootComponent(EmptyApp)
