/*
 * Fetches four figures by uid and shows them as text. LoadStats puts dashes in place and sends the
 * request; HandleStats replaces them, and HandleError leaves them. _fetchPending allows one
 * request at a time, so both answers must clear it.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Four figures that the server knows about a player.</summary>
public sealed class StatPanel : Component
{
    const string Unknown = "---";

    Text _playingSinceDateText = null!, _seasonsCompletedText = null!, _bestEventRankText = null!, _charactersUnlockedText = null!;

    bool _fetchPending;

    public void LoadStats(string uid)
    {
        // While a request is pending a further call is dropped, whatever its uid.
        if (_fetchPending)
            return;
        _fetchPending = true;
        ShowUnknown();
        BackendServiceCallManager.instance.GetPlayerStatsData(uid, HandleStats, HandleError);
    }

    void HandleStats(JsonData reply)
    {
        // Cleared before anything can return or throw, or the panel would refuse later loads.
        _fetchPending = false;
        if (!isAlive)
            return;
        // A missing or unreadable member puts all four texts back to dashes, so a half-filled
        // panel doesn't remain.
        try
        {
            var stats = reply.members;
            _charactersUnlockedText.text = stats["charactersOwned"].ToString();
            _bestEventRankText.text = stats["bestPlacement"].ToString();
            _seasonsCompletedText.text = stats["seasonsPlayed"].ToString();
            // The reply counts seconds from the start of 1970 in UTC: 86400 becomes 2 January
            // 1970. The invariant culture keeps the device's decimal sign out of the parsing.
            var since = DateTime.UnixEpoch.AddSeconds(double.Parse(stats["playingSince"].ToString(), CultureInfo.InvariantCulture));
            _playingSinceDateText.text = FormattingUtilities.GetFormattedDate(since);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            ShowUnknown();
        }
    }

    void HandleError(BackendError error)
    {
        _fetchPending = false;
        // An invalid user is an expected answer and isn't logged.
        if (error.type != BackendError.BackendErrorTypeKey.INVALID_USER)
            Log.Error($"There was an error while fetching player stats: {error.type} : {error.errorDescription}");
    }

    void ShowUnknown() =>
        _playingSinceDateText.text = _seasonsCompletedText.text = _bestEventRankText.text = _charactersUnlockedText.text = Unknown;
}
