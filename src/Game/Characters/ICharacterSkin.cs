namespace Gildenrow;

/// <summary>How a character is called in the content that plays now.</summary>
public interface ICharacterSkin : IViewData
{
    string displayName { get; }
    string shortDisplayName { get; }
    string description { get; }
}
