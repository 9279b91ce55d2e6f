namespace Gildenrow;

/// <summary>One choice for each of the given texts.</summary>
public sealed class StringRadioGroupDebugOptions(string[] stringIds, string groupId, string optionsId)
    : RadioGroupDebugOptions<string>(groupId, optionsId)
{
    public override string[] optionIds => stringIds;

    protected override string GetOptionId(string key) => key;
    protected override string OptionNameToOptionKey(string name) => name;
}
