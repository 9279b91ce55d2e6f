namespace Gildenrow;

/// <summary>Settings that may be changed from afar.</summary>
public abstract class Settings : DataAsset
{
    public string parameterName = "", abTestGroupName = "";
    public bool isEnabled;

    public string ParameterName => parameterName;
    public bool IsEnabled => isEnabled;
    public string ABTestGroupName => abTestGroupName;
    public bool SettingsUpdatedByFirebase { get; protected set; }
}
