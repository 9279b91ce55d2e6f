/*
 * Adds nothing to BaseCreditDialog except a type of its own.
 */
namespace Gildenrow;

public sealed class FreeRewardDialog : BaseCreditDialog;
