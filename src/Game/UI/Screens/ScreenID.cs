/*
 * Numbers the full screens explicitly; None is zero, the value of an unset ScreenID.
 */
namespace Gildenrow;

public enum ScreenID
{
    None = 0,
    Map = 1,
    Swag = 2,
    BusinessUpgrade = 3,
    Character = 4,
    Store = 5,
    PlayerProfile = 6,
    ExternalClaim = 7,
    DaysChallenge = 8,
}
