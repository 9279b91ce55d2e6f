/*
 * Lets the radio group store an enumeration by translating between its values and their names; a
 * name that can't be parsed becomes the type's default value.
 */
namespace Gildenrow;

/// <summary>One choice for each value of an enumeration.</summary>
public sealed class EnumRadioGroupDebugOptions<T>(string groupId, string optionsId) : RadioGroupDebugOptions<T>(groupId, optionsId)
    where T : struct, Enum
{
    public EnumRadioGroupDebugOptions() : this(typeof(T).Name, "") { }

    public override string[] optionIds => Enum.GetNames<T>();

    protected override string GetOptionId(T key) => key.ToString();
    protected override T OptionNameToOptionKey(string name) => Enum.TryParse<T>(name, out var key) ? key : default;
}
