/*
 * Takes a formula from the keys to its explanation. Key presses and taps in the field become pure
 * changes of a FormulaInput, applied to the state one after another. Confirming checks the input
 * and then the connection, shows a loading toast and asks for the explanation, which opens on a
 * page above this one. An opened formula goes into the history, which is kept both in the state
 * and in storage. A press on a history entry joins the same path after the input check.
 */
import React, {PureComponent, createRef} from 'react';
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {StackActions} from '@react-navigation/native';
import {isOffline, readNetwork} from '../../../common/network';
import {scaleSize} from '#/common/ScreenUtils';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import type {RouteParams} from '#/data/routes';
import {ToastManager, toast} from '#/managers/ToastManager';
import {Background} from '#/pages/intelligent-explanation/Background';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {addToHistory, readHistory, writeHistory} from './data/explainHistory';
import * as formula from './data/formulaInput';
import {openFormulaExplain, tellUnsupported} from './data/openFormulaExplain';
import {Hint, type HintHandle} from './views/Hint';
import {InputHead} from './views/InputHead';
import {InputHistory} from './views/InputHistory';
import {KeyArea} from './views/KeyArea';
import {Command} from './views/KeyboardCon';

const tick = () => HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);

/** Resolves to whether there is a connection, and shows a toast if not. */
async function checkNetConnect() {
  if (!isOffline(await readNetwork())) return true;
  toast(Strings.toast_check_network);
  return false;
}

/** Hides the toast first, because its layer would also take the touches on the new page. */
function openExplanation(params: RouteParams['KeyboardWeb']) {
  ToastManager.getInstance().hideInstantly();
  // Push adds a new page even if one with this name exists, so this page stays beneath with its
  // input.
  readyNavigator()?.dispatch(StackActions.push('KeyboardWeb', params));
}

/**
 * Keys that change the input without adding text. A command missing here gives a tick and has no
 * other effect.
 */
const commands: Record<number, (input: formula.FormulaInput) => formula.FormulaInput> = {
  [Command.left]: formula.moveLeft,
  [Command.right]: formula.moveRight,
  [Command.delete]: formula.deleteBefore,
};

interface State {
  input: formula.FormulaInput;
  isShowKeyboard: boolean;
  explainHistory: readonly string[];
}

/** The page where a child types a formula and has it explained. */
export class KeyboardExplainPage extends PureComponent<object, State> {
  /**
   * The stored history is read once per instance. Later changes go through _changeExplainHistory,
   * which keeps both copies equal.
   */
  state: State = {input: formula.emptyInput, isShowKeyboard: true, explainHistory: readHistory()};

  private hint = createRef<HintHandle>();
  /**
   * A plain field and not state, because a second tap must see it at once, and nothing on the
   * screen depends on it.
   */
  private isCheckingNetwork = false;

  // ───── Typing ─────

  private edit(change: (input: formula.FormulaInput) => formula.FormulaInput) {
    // Uses the updater form, so that quick edits, as from a held key, build on each other and not
    // on an outdated input.
    this.setState(({input}) => ({input: change(input)}));
  }

  _onPressText = (text: string) => {
    tick();
    this.edit(input => formula.insertText(input, text));
  };

  _onPressImg = (index: number) => {
    tick();
    const command = commands[index];
    if (command) this.edit(command);
  };

  _onPressConfirm = () => {
    tick();
    const {input} = this.state;
    const text = formula.formulaText(input);
    // An unfinished formula such as "(7" and an empty field both play the hint, and no request is
    // made. Spaces alone count as empty.
    if (input.isRightInput && text.trim()) void this._getInputResult(text);
    else this.hint.current?.play();
  };

  _showKeyboard = () => {
    this.setState({isShowKeyboard: true});
    // A second update that builds on the current input, so the cursor goes behind what has been
    // typed so far.
    this.edit(formula.moveToEnd);
  };

  _hideKeyboard = () => this.setState({isShowKeyboard: false});
  _clearInput = () => this.setState({input: formula.emptyInput, isShowKeyboard: true});

  /**
   * Without a numerator or denominator index the place is in the plain text. The handlers below
   * give at most one of the two, and ignore the x position they receive.
   */
  private placeCursor(place: Parameters<typeof formula.placeCursor>[1]) {
    this.setState({isShowKeyboard: true});
    this.edit(input => formula.placeCursor(input, place));
  }
  _clickCommonText = (_x: number, cursorIndex: number) => this.placeCursor({cursorIndex});
  _clickNumerator = (_x: number, numeratorIndex: number, cursorIndex: number) =>
    this.placeCursor({cursorIndex, numeratorIndex});
  _clickDenominator = (_x: number, denominatorIndex: number, cursorIndex: number) =>
    this.placeCursor({cursorIndex, denominatorIndex});

  // ───── Explanation and history ─────

  /** `text` still contains the spaces of the typed formula. */
  _getInputResult = async (text: string) => {
    // Ignores the second half of a double tap. Later taps are blocked by the toast.
    if (this.isCheckingNetwork) return;
    // Has to be set before the await, since a second tap can arrive while the network state is
    // being read.
    this.isCheckingNetwork = true;
    const isConnected = await checkNetConnect();
    this.isCheckingNetwork = false;
    if (!isConnected) return;

    const toasts = ToastManager.getInstance();
    // Shown only once the connection is known, so it can't cover the offline message. It also
    // blocks touches while the request runs.
    toasts.show({
      contentText: Strings.toast_loading,
      delay: 3000,
      bgVisible: true,
      disableClick: true,
      isLoadingText: true,
    });
    // The service gets the formula without spaces, so "2{{ 1/ 2}} +3" is sent as "2{{1/2}}+3". The
    // text with spaces is what goes into the history.
    const result = await openFormulaExplain(text.replaceAll(/\s/g, ''), openExplanation);
    if (result === 'opened') this._updateInputHistory(text);
    // For an opened explanation, openExplanation has already hidden the toast. With other results
    // the loading toast is left as it is.
    if (result === 'rejected' || result === 'unsupported') toasts.hideInstantly();
    // Comes after the hiding, which would otherwise remove this message too.
    if (result === 'unsupported') tellUnsupported();
  };

  /** Adds to the stored list, because the page may have been left and reopened before the answer. */
  _updateInputHistory = (text: string) => this._changeExplainHistory(addToHistory(readHistory(), text));
  /**
   * Clears the stored list as well, so the entries don't return with the next visit.
   */
  _deleteInputHistory = () => this._changeExplainHistory([]);

  _changeExplainHistory = (explainHistory: readonly string[]) => {
    this.setState({explainHistory});
    writeHistory(explainHistory);
  };

  render() {
    const {input, isShowKeyboard, explainHistory} = this.state;
    // Worked out at each render, whereas the styles at the end of the module are created once and
    // hold no scaled sizes.
    const column = {width: scaleSize(375, 750), paddingHorizontal: scaleSize(16), paddingBottom: scaleSize(12)};
    return (
      <PageRoot titleBar={null} background={<Background />}>
        <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="light-content" />
        <Pressable accessible={false} style={styles.page} onPress={this._hideKeyboard}>
          <SafeAreaInsetsContext.Consumer>
            {insets => <View style={{height: insets?.top}} />}
          </SafeAreaInsetsContext.Consumer>
          <InputHead
            input={input}
            clickCommonText={this._clickCommonText}
            clickNumerator={this._clickNumerator}
            clickDenominator={this._clickDenominator}
            showKeyboard={this._showKeyboard}
            clearInput={this._clearInput}
          />
          <ScrollView style={styles.history} contentContainerStyle={styles.centred}>
            <View style={column}>
              <InputHistory
                inputHistory={explainHistory}
                deleteHistory={this._deleteInputHistory}
                getResult={this._getInputResult}
              />
            </View>
          </ScrollView>
          {isShowKeyboard && (
            <KeyArea pressText={this._onPressText} pressImg={this._onPressImg} pressConfirm={this._onPressConfirm} />
          )}
          <Hint ref={this.hint} text={Strings.reinput} />
        </Pressable>
      </PageRoot>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1}, history: {flex: 1}, centred: {alignItems: 'center'}});
