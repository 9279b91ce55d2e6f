namespace Gildenrow;

/// <summary>How a costume is called and looks in the content that plays now.</summary>
public interface ICostumeSkin : IViewData
{
    CostumeDisplay? display { get; }
    string displayName { get; }
    string description { get; }
    LocalizableString localizableDisplayName { get; }
}
