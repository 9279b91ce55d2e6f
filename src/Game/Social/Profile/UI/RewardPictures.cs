namespace Gildenrow;

public static class RewardPictures
{
    /// <summary>Shows a reward's icon. An avatar's may come later, and then replaces the placeholder if that is still shown.</summary>
    public static void ShowReward(this Image image, CrateItemDataBase? item)
    {
        var placeholder = item?.GetRewardIcon();
        image.sprite = placeholder;
        (item as AvatarCrateItemData)?.avatarData?.GetDisplayIcon(picture =>
        {
            if (image.isAlive && image.sprite == placeholder)
                image.sprite = picture;
        });
    }
}
