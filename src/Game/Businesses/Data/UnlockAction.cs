using System.Globalization;

namespace Gildenrow;

/// <summary>What reaching a milestone does, and what losing it takes back.</summary>
public abstract class UnlockAction : DataAsset
{
    public abstract void Perform();
    public abstract void Undo();
    public virtual void AddManagedSubAssets() { }
    public virtual void RemoveManagedSubAssets() { }

    public static UnlockAction? Create(Type type, object? owner = null) => Activator.CreateInstance(type) as UnlockAction;
}

/// <summary>A milestone that makes a business better.</summary>
public class GiveModifierUnlockAction : UnlockAction
{
    EconomyModifier? _modifier;

    public EconomyModifier? modifier => _modifier;

    public override void Perform() => _modifier?.Activate(null);
    public override void Undo() => _modifier?.Deactivate();

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Give Modifier: {_modifier?.ToString() ?? "(none)"}");
}
