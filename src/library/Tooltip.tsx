import React from 'react';
import {
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type StyleProp,
  type TextProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import {styles} from './styles';
import type {TourStep} from './TourStep';

/** Props of every tooltip of a tour. */
export interface TooltipProps {
  isFirstStep: boolean;
  isLastStep: boolean;
  currentStep?: TourStep;
  handleNext(): void;
  handlePrev(): void;
  /** Ends the tour. */
  handleStop(): void;
  /** Texts of the buttons; an empty one counts as missing. */
  labels: {skip?: string; previous?: string; next?: string; finish?: string};
  /** Position of the tooltip relative to the target. */
  verticalPosition: 'top' | 'bottom';
}

type ButtonProps = TextProps & {wrapperStyle?: StyleProp<ViewStyle>; style?: StyleProp<TextStyle>};

export const Button = ({wrapperStyle, style, ...rest}: ButtonProps) => (
  <View style={[styles.button, wrapperStyle]}>
    <Text {...rest} style={[styles.buttonText, style]} />
  </View>
);

/** The default tooltip: the step's text above its buttons. */
export function Tooltip({
  isFirstStep,
  isLastStep,
  currentStep,
  handleNext,
  handlePrev,
  handleStop,
  labels,
}: TooltipProps) {
  const buttons = [
    !isLastStep && {text: labels.skip || 'Skip', press: handleStop},
    !isFirstStep && {text: labels.previous || 'Previous', press: handlePrev},
    isLastStep
      ? {text: labels.finish || 'Finish', press: handleStop}
      : {text: labels.next || 'Next', press: handleNext},
  ];
  return (
    <View style={look.card}>
      <View style={styles.tooltipContainer}>
        <Text style={styles.tooltipText}>{currentStep?.text}</Text>
      </View>
      <View style={styles.bottomBar}>
        {buttons.map(
          button =>
            button && (
              <TouchableOpacity key={button.text} accessibilityRole="button" onPress={button.press}>
                <Button>{button.text}</Button>
              </TouchableOpacity>
            ),
        )}
      </View>
    </View>
  );
}

const look = StyleSheet.create({
  card: {
    width: '80%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 24,
    paddingBottom: 16,
    borderRadius: 16,
    backgroundColor: '#ffffffef',
  },
});
