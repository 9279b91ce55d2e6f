namespace Gildenrow;

/// <summary>An asset type that references can name. No role is authored, so it has no fields.</summary>
public class CharacterRoleData : DataAsset;
