/*
 * Books one watched ad as bonus time for the current content. The new end is saved first, because
 * ActivateAdBonus arms its timer from that saved value.
 */
namespace Gildenrow;

public static class VideoAdButtonUtils
{
    /// <summary>Starts or extends the bonus of the current content by one ad's worth.</summary>
    public static void GiveVideoReward()
    {
        var (player, settings) = (UserData.current!, DataManager.instance.adMediationConfigurationData);
        var (end, now) = (player.adBonusEndTimeUtc, TimerService.instance!.utcNow);
        if (end == DateTime.MinValue)
        {
            player.adBonusEndTimeUtc = now + settings.bonusIncrement;
        }
        else
        {
            // The cap counts from now: with 1 h left, an increment of 2 h and a cap of 2.5 h, the
            // end moves to 2.5 h ahead.
            var (extended, latest) = (end + settings.bonusIncrement, now + settings.maxBonusTime);
            player.adBonusEndTimeUtc = extended < latest ? extended : latest;
        }
        DataManager.instance.adBonusData.ActivateAdBonus();
    }
}
