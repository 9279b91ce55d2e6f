using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>One call: what was sent, who sent it, and what a handler may use to answer.</summary>
sealed record Call(IReadOnlyDictionary<string, string> fields, Database database, AuthoredReplies authored, DateTime now)
{
    public Asker asker { get; init; } = Asker.Nobody;

    /// <summary>The street that the route works on, the device's own or its account's. None on routes that anybody may ask.</summary>
    public Player? player { get; init; }

    public string this[string field] => fields.GetValueOrDefault(field, "");

    public static JsonObject Refuse(string error) => new() { ["success"] = 0, ["error"] = error };
}

/// <summary>The kind of caller that a route accepts.</summary>
enum Caller
{
    Anybody,
    /// <summary>A device that has loaded at least once.</summary>
    Player,
    /// <summary>The device that holds the street's newest session.</summary>
    Session,
    /// <summary>A device that holds the account that it names.</summary>
    Holder,
    /// <summary>A holder that has the last session of its own street.</summary>
    HolderInSession,
}

sealed record Route(string path, Caller caller, Func<Call, JsonObject> answer);
