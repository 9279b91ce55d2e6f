/*
 * Names the dialogs that a WaitForDialogClose step can be set to.
 */
namespace Gildenrow;

public enum ActionableCloseDialogs { AutomateBusiness }
