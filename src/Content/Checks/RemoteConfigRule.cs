/*
 * Tries each parameter of the remote configuration on the settings that carry its name. The values
 * are written into an empty instance, which shows whether their types fit; the instance is then
 * turned back into JSON, which shows the fields it knows. CheckFields compares the two, and the
 * first difference is thrown.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Gildenrow.Engine;
using Quenmark.Core;

namespace Gildenrow.Content;

/// <summary>The game passes over a parameter or field that it doesn't know, so a slip of the pen would change nothing, silently.</summary>
public static class RemoteConfigRule
{
    public const string File = "remote-config.json";

    public static void Check(JsonNode config, IEnumerable<Asset> assets)
    {
        var known = assets.OfType<Settings>().ToArray();
        foreach (var (parameter, value) in config.AsObject())
        {
            var authored = Array.Find(known, settings => settings.parameterName == parameter)
                ?? throw new ContentException(File, parameter, "is the parameter of no settings.");
            if (value is not JsonObject fields)
                throw new ContentException(File, parameter, "must be an object.");
            // A fresh instance takes the values, so the authored settings, which other checks may
            // read, stay as they are.
            var trial = (Settings)Activator.CreateInstance(authored.GetType())!;
            try
            {
                trial.Overwrite(fields.ToJsonString());
            }
            catch (JsonException unfit)
            {
                throw new ContentException(File, parameter, unfit.Message);
            }
            // Overwrite doesn't report an unknown field, so the names need this second look.
            CheckFields(fields, trial.ToJson(), parameter);
        }
    }

    /// <summary>
    /// Goes down into objects inside objects and lengthens the path on the way, as in
    /// "parameter.outer.inner". The contents of arrays aren't compared.
    /// </summary>
    static void CheckFields(JsonObject written, JsonData taken, string path)
    {
        foreach (var (field, value) in written)
        {
            if (!taken.ContainsKey(field))
                throw new ContentException(File, $"{path}.{field}", "is no field of these settings.");
            // The field is known to exist here, so taken[field] can be read.
            if (value is JsonObject record)
                CheckFields(record, taken[field], $"{path}.{field}");
        }
    }
}
