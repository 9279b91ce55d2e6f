/*
 * Tells two taps apart; an unset value means TapCardToEquip.
 */
namespace Gildenrow;

public enum TapTarget { TapCardToEquip, TapDetailsButton }
