/*
 * Pairs public fields, whose names are the keys of the remote JSON, with get-only properties for
 * readers.
 */
namespace Gildenrow;

/// <summary>When the player is asked for consent to tracking.</summary>
public sealed class ATTSettings : Settings
{
    /// <summary>
    /// A struct, so its three moments are false until a value is set.
    /// </summary>
    public TriggerEvents showPromptAtFirstInstanceOf;
    public bool softPromptEnabled, debugOverrideOnlyShowOnce;
    /// <summary>
    /// Starts as an object and not as null, so that remote JSON can replace single texts in it.
    /// </summary>
    public ATTSoftPromptSettings softPromptSettings = new();

    public TriggerEvents ShowPromptAtFirstInstanceOf => showPromptAtFirstInstanceOf;
    public bool SoftPromptEnabled => softPromptEnabled;
    public bool DebugOverrideOnlyShowOnce => debugOverrideOnlyShowOnce;
    public ATTSoftPromptSettings SoftPromptSettings => softPromptSettings;
}
