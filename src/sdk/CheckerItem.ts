/** One line break, label, button or box on the hidden panel for testers. */
export interface CheckerItem {
  type: 'newLine' | 'label' | 'labelArea' | 'button' | 'inputBox';
  /** By which its owner finds it again. */
  name?: string;
  text?: string;
  width?: number;
  height?: number;
  onClick?: () => void;
  onTextChanged?: (text: string) => void;
}

export const newLine: CheckerItem = { type: 'newLine' };
export const label = (text: string, name?: string): CheckerItem => ({ type: 'label', text, name });
export const button = (text: string, onClick: () => void): CheckerItem => ({
  type: 'button',
  text,
  onClick,
});
