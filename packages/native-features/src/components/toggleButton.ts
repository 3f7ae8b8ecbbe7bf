/**
 * For a button that does something at once and then stays the chosen one. Phones call that "selected"; in browsers a
 * button can only be pressed.
 */
export const toggleButtonProps = (isChosen: boolean) =>
  ({ accessibilityRole: 'button', accessibilityState: { selected: isChosen }, 'aria-pressed': isChosen }) as const;
