// Includes the clipboard's module in the package, so that a debugger's console can call it.
import '@react-native-clipboard/clipboard';
