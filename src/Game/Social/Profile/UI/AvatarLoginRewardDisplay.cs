/*
 * Both overrides cast the item, so it must be an AvatarCrateItemData. The day counts as new while
 * its avatar can still be unlocked; without avatar data it doesn't.
 */
namespace Gildenrow;

/// <summary>A day of the calendar that brings an avatar.</summary>
public sealed class AvatarLoginRewardDisplay : LoginRewardDisplay
{
    AvatarIconDisplay _avatarIconDisplay = null!;

    protected override void ShowPicture(CrateItemDataBase item) =>
        _avatarIconDisplay.Setup(((AvatarCrateItemData)item).avatarData, true, true);

    protected override bool IsNew(CrateItemDataBase item, UserData.Content contentMode) =>
        ((AvatarCrateItemData)item).avatarData?.CanUnlock() == true;
}
