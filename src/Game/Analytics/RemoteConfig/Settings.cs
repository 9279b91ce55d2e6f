using System.Text.Json;

namespace Gildenrow;

/// <summary>Settings that the server may overwrite. The names of the public and [Serialised] fields are the keys of their JSON.</summary>
public abstract class Settings : DataAsset
{
    public string parameterName = "";
    public bool isEnabled;
    public string abTestGroupName = "";

    public string ParameterName => parameterName;
    public bool IsEnabled => isEnabled;
    public string ABTestGroupName => abTestGroupName;
    public bool SettingsUpdatedByFirebase { get; private set; }

    public JsonData ToJson()
    {
        var json = JsonData.Parse(FieldJson.Write(this));
        json.members.Remove(nameof(name));
        return json;
    }

    public string SettingsJson()
    {
        var json = ToJson();
        json.members.Remove(nameof(parameterName));
        return json.ToJson(prettyPrint: true);
    }

    public void PrintJson() => Log.Info("#RemoteConfig# Json\n" + SettingsJson());

    /// <summary>Replaces the fields that the text names, also inside of records: all of them, or none if one doesn't fit.</summary>
    public void OverwriteSettings(string json)
    {
        try
        {
            Overwrite(json);
            SettingsUpdatedByFirebase = true;
        }
        catch (JsonException malformed)
        {
            Log.Error($"#RemoteConfig# Error overwriting settings - {malformed.Message}");
        }
    }

    /// <exception cref="JsonException">The text doesn't fit; nothing has changed.</exception>
    public void Overwrite(string json)
    {
        var merged = Merge(ToJson(), JsonData.Parse(json), parameterName).ToJson();
        // Tried on a throw-away object first, so that a bad value can't leave this one half overwritten.
        FieldJson.Overwrite(merged, Activator.CreateInstance(GetType())!);
        FieldJson.Overwrite(merged, this);
    }

    static JsonData Merge(JsonData present, JsonData remote, string key)
    {
        if (remote.kind == JsonKind.None && present.kind != JsonKind.None || present.isObject && !remote.isObject)
            throw new JsonException($"{remote} doesn't fit \"{key}\".");
        if (!present.isObject)
            return remote;
        foreach (var (field, value) in remote.members.Where(member => present.ContainsKey(member.Key)))
            present[field] = Merge(present[field], value, field);
        return present;
    }
}
