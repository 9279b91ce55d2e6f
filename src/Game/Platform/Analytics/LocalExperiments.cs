/*
 * Holds the values of one account in memory and mirrors them in a file. Open must come first, as
 * it sets the account that Fetch and Keep work for; Find reads only the memory.
 */
namespace Gildenrow;

/// <summary>One player's resources under test. They are kept in the data folder, so that prices don't change without a server.</summary>
sealed class LocalExperiments
{
    const string Route = "player/experiments", Owner = "uid", Resources = "resources";

    readonly KeptReply _file = new("experiments-cache.json");
    JsonData _resources = JsonData.NewObject();
    string _uid = "";

    /// <summary>What is kept for another account counts for nothing.</summary>
    public void Open(string uid)
    {
        var kept = _file.Read();
        var isOwn = kept.TryGetString(out var owner, Owner) && owner == uid && kept.ContainsKey(Resources);
        (_uid, _resources) = (uid, isOwn ? kept[Resources] : JsonData.NewObject());
    }

    public void Fetch()
    {
        // The account may change while the request is under way; a late reply for the former one
        // is then dropped, not kept under the new uid.
        var askedFor = _uid;
        BackendServiceCallManager.instance.AskAsPlayer(Route, reply =>
        {
            // Compared as text, so an unchanged reply costs no write.
            if (askedFor == _uid && reply.ContainsKey(Resources) && reply[Resources].ToJson() != _resources.ToJson())
                Keep(reply[Resources]);
        }, static error => Log.Info($"#Swrve# The values under test stay as they were: {error.type}"));
    }

    public string? Find(string resourceId, string attributeName) =>
        _resources.ContainsKey(resourceId) && _resources[resourceId] is var resource && resource.ContainsKey(attributeName)
        && resource[attributeName] is { kind: not JsonKind.None } value ? value.ToString() : null;

    void Keep(JsonData resources)
    {
        // The file has room for one account: this replaces what another one left.
        var kept = JsonData.NewObject();
        (kept[Owner], kept[Resources], _resources) = (_uid, resources, resources);
        _file.Write(kept);
    }
}
