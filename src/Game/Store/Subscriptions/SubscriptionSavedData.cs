/*
 * Keeps, for each subscription, the day it was first unlocked and the seconds of collecting
 * progress not yet realized. Both are stored as text in the dictionary that Of fetches for the
 * product id, and are turned back into values on reading. Clear empties that dictionary, after
 * which a first date can be saved again.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One dictionary for each subscription, under its product id.</summary>
public sealed class SubscriptionSavedData : GSObject
{
    const string FirstUnlockDate = "_firstUnlockDate", UnrealizedProgress = "_unrealizedCollectProgress";

    /// <summary>False when there was a date already.</summary>
    public bool SaveFirstUnlockedDate(string strippedProductID)
    {
        if (Of(strippedProductID).ContainsKey(FirstUnlockDate))
            return false;
        // Written and parsed with the invariant culture, so a change of device language doesn't
        // make the date unreadable.
        Of(strippedProductID).Add(FirstUnlockDate, Clock.utcNow.ToString(CultureInfo.InvariantCulture));
        return true;
    }

    public bool TryGetFirstUnlockedDate(string strippedProductID, out DateTime date)
    {
        if (Of(strippedProductID).TryGetValue(FirstUnlockDate, out var text))
        {
            if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out date))
                return true;
            Log.Warning($"The first day of {strippedProductID} can't be read: {text}");
        }
        // Reached both without a date and with unreadable text. Callers must go by the result, not
        // by this filler date.
        date = DateTime.MaxValue;
        return false;
    }

    public void SaveUnrealizedCollectProgress(string strippedProductID, int seconds)
    {
        if (Of(strippedProductID).ContainsKey(UnrealizedProgress))
            Of(strippedProductID).Remove(UnrealizedProgress);
        // Replaces and doesn't add up: saving 30 and then 45 leaves 45.
        Of(strippedProductID).Add(UnrealizedProgress, seconds.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Missing or unreadable text counts as 0 seconds.
    /// </summary>
    public int GetUnrealizedCollectProgress(string strippedProductID) =>
        Of(strippedProductID).TryGetValue(UnrealizedProgress, out var text)
        && int.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;

    public void Clear(string strippedProductID) => Of(strippedProductID).Clear();

    GSObjectDictionary<string, string> Of(string strippedProductID) =>
        GetProperty(() => new GSObjectDictionary<string, string>(), strippedProductID);
}
