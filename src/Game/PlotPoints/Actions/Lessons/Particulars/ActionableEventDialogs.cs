/*
 * Has a single choice so far, which is also the default value.
 */
namespace Gildenrow;

public enum ActionableEventDialogs { ReturnToMainGame }
