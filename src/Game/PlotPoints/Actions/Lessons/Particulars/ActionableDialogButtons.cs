/*
 * Lists three dialog buttons to choose from; an unset value means Confirm.
 */
namespace Gildenrow;

public enum ActionableDialogButtons { Confirm, Cancel, Close }
