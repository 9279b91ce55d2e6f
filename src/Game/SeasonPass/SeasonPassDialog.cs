/*
 * Adds nothing to DialogBase; its type alone lets CloseDialogType pick out the pass's dialog.
 */
namespace Gildenrow;

public sealed class SeasonPassDialog : DialogBase;
