/*
 * Adds to the common fields how long a season's offer runs, what triggers it and which story
 * introduces it.
 */
using static Gildenrow.PromoParserUtility;

namespace Gildenrow;

public sealed class SeasonPromoResponse(JsonData data) : PromoResponse(data)
{
    /// <summary>
    /// In seconds: 3600 gives one hour, and an absent or unparsable value gives zero.
    /// </summary>
    public TimeSpan duration { get; } = TimeSpan.FromSeconds(GetInteger(data, "duration"));
    public int reminderNotificationTime { get; } = GetInteger(data, "reminderNotificationTime");
    public Trigger[] triggers { get; } = GetTriggers(data);
    public string plotPointIntro { get; } = GetString(data, "promoPlotPointIntro");

    /// <summary>
    /// Searched anew on each read, stopping at the first story of that name; keep the result if it
    /// is needed repeatedly. Null means no intro was named or none matches.
    /// </summary>
    public PlotPointSequenceData? triggerPromoPlotPoint => plotPointIntro.Length == 0 ? null
        : DataManager.instance.coreConfigurationData.promoPlotPointSequenceData
            .Select(reference => reference.assetWithoutCaching).FirstOrDefault(story => story?.name == plotPointIntro);
}
