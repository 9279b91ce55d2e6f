/*
 * Adds nothing to BaseCreditDialog; everything it does is inherited.
 */
namespace Gildenrow;

public sealed class OfferwallCompleteDialog : BaseCreditDialog;
