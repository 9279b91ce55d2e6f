namespace Gildenrow;

public class CharacterRoleData : DataAsset;

public class UnlockIconData
{
    public Sprite? icon;
    public string text = "";
}

/// <summary>Marks an authored field that names a costume.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CostumeReferenceAttribute : Attribute;
