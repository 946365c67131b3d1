// Has the clipboard's module in the package, also for what only a debugger's console calls.
import '@react-native-clipboard/clipboard';
