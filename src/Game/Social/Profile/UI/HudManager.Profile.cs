/*
 * Gives access to the profile button and its glow; without a button, the glow is skipped.
 */
namespace Gildenrow;

public sealed partial class HudManager
{
    public PlayerProfileScreenButton? playerProfileButton { get; private set; }

    public void PlayPlayerProfileButtonGlow() => playerProfileButton?.PlayGlow();
}
