namespace Gildenrow;

public enum BottomHudButtons
{
    BusinessUpgradeScreenButton,
    CharacterUpgradeScreenButton,
    StoreScreenButton,

    // Dim actions are authored with these names.
    BusinessScreenButton = BusinessUpgradeScreenButton,
    CharacterScreenButton = CharacterUpgradeScreenButton,
}
