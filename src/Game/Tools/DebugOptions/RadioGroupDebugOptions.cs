/*
 * Keeps the choice as one number in the preferences, the position in optionIds, so at most one
 * option is forced at a time. Subclasses supply the option names and translate them to and from
 * keys; both indexers end in the same read and write.
 */
namespace Gildenrow;

/// <summary>Choices of which a tester may force one. The selection outlives a restart; a player's game can't change it.</summary>
public abstract class RadioGroupDebugOptions<T>(string groupId, string optionsId) : IDebugOptions
{
    public const int NO_SELECTION_INDEX = -1;

    public event Action? OnChanged;

    public string groupId { get; } = groupId;
    public string optionsId { get; } = optionsId;
    public int currentValue => Preferences.GetNumber(GetPrefKey(), NO_SELECTION_INDEX);
    public abstract string[] optionIds { get; }

    public bool this[T key]
    {
        get => !PlatformUtility.isProd && GetIndexOfEnum(key) == currentValue;
        set
        {
            if (PlatformUtility.isProd)
                return;
            // Turning on option 2 while 0 is active overwrites 0 with 2. Turning the active one
            // off stores -1.
            Preferences.SetNumber(GetPrefKey(), this[key] && !value ? NO_SELECTION_INDEX : GetIndexOfEnum(key));
            // Raised after the write, so listeners read the new state.
            OnChanged?.Invoke();
        }
    }

    public bool this[DebugOption option]
    {
        get => this[OptionNameToOptionKey(option.ID)];
        set => this[OptionNameToOptionKey(option.ID)] = value;
    }

    // A type's text, unlike its full name, doesn't hold the version of its assembly.
    public string GetPrefKey() => $"{GetType()}_{groupId}_{typeof(T)}";

    public bool TryGetSelected(out T? selection)
    {
        var index = currentValue;
        // With nothing selected the index is -1, which finds no name and leaves the default.
        selection = optionIds.ElementAtOrDefault(index) is { } name ? OptionNameToOptionKey(name) : default;
        return index != NO_SELECTION_INDEX;
    }

    public IEnumerator<DebugOption> GetEnumerator() => optionIds.Select(name => new DebugOption(name, this)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected abstract string GetOptionId(T key);
    protected abstract T OptionNameToOptionKey(string name);

    /// <summary>
    /// The saved number is a position: putting a new option before the others makes an old
    /// selection point at a different one.
    /// </summary>
    int GetIndexOfEnum(T key) => Array.IndexOf(optionIds, GetOptionId(key));
}
