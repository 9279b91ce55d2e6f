/*
 * Create makes a new rule from a template by copying its fields through reflection, while the
 * trader comes from the argument.
 */
using System.Reflection;

namespace Gildenrow;

/// <summary>A copy of a trade rule with another character as the trader.</summary>
public sealed class RuntimeDynamicTradeData : DynamicTradeData
{
    AbstractCharacterData? _tradeCharacter;

    public override AbstractCharacterData? tradeCharacter => _tradeCharacter;

    public static RuntimeDynamicTradeData Create(AbstractCharacterData characterOfferingTrade, DynamicTradeData template)
    {
        var rule = new RuntimeDynamicTradeData { name = template.name, _tradeCharacter = characterOfferingTrade };
        const BindingFlags Authored = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // DeclaredOnly leaves out inherited fields. Values are copied shallowly, so a list held in
        // a field is shared with the template.
        foreach (var field in typeof(DynamicTradeData).GetFields(Authored))
            field.SetValue(rule, field.GetValue(template));
        return rule;
    }
}
