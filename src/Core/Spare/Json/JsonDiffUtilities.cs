/*
 * Compares two JSON objects key by key and collects in a new object what was added or changed.
 * Keys that only the older one has leave no trace.
 */
namespace Quenmark.Core;

/// <summary>What a newer JSON text has that the older one lacks or says differently.</summary>
public static class JsonDiffUtilities
{
    public static string JsonDiffMinimal(string oldJson, string newJson)
    {
        var (older, newer) = (JsonData.Parse(oldJson), JsonData.Parse(newJson));
        Log.Info(oldJson);
        Log.Info(newJson);
        return GetNewOrModifiedKeys(older, newer).ToJson();
    }

    public static JsonData GetNewOrModifiedKeys(JsonData oldJson, JsonData newJson)
    {
        var result = JsonData.NewObject();
        foreach (var (key, value) in newJson.members)
        {
            var before = oldJson.ContainsKey(key) ? oldJson[key] : null;
            if (before?.ToJson() == value.ToJson())
                continue;
            // Two objects are compared member by member, so only the changed members are kept; if
            // members were only removed, an empty object stays. Anything else, an array too, is
            // taken whole, as a copy parsed anew.
            result[key] = value.isObject && before is { isObject: true }
                ? GetNewOrModifiedKeys(before, value)
                : JsonData.Parse(value.ToJson());
        }
        return result;
    }
}
