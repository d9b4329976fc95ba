/** Whether a text field is in use. */
export const isTyping = () => !!document.activeElement?.matches('input, textarea');
