/*
 * Four modes for a setting; Override is 0, hence the default.
 */
namespace Gildenrow;

public enum ToggleableSettingBehaviour { Override, Additive, Multiplicative, Subtractive }
