namespace Gildenrow;

/// <summary>What the lit screen of a television shows: an event has its own picture.</summary>
static class TelevisionPicture
{
    public static void Show(Image screen, UserData.Content content, Sprite? inTown)
    {
        var picture = content == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.limitedTimeContent?.themeSettings?.videoAdScreen : inTown;
        if (picture != null)
            screen.sprite = picture;
    }
}
