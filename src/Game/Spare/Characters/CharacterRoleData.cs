namespace Gildenrow;

/// <summary>An asset type that references can name. No role is authored, so it has no fields.</summary>
public class CharacterRoleData : DataAsset;

public class UnlockIconData
{
    public Sprite? icon;
    public string text = "";
}

/// <summary>Marks an authored field that names a costume.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CostumeReferenceAttribute : Attribute;
