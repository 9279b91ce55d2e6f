namespace Gildenrow;

/// <summary>The game's own words before the platform asks for consent to tracking.</summary>
public sealed class ATTSoftPromptSettings
{
    public string titleText = "", messageText = "", buttonText = "", imageUrl = "";

    public string TitleText => titleText;
    public string MessageText => messageText;
    public string ButtonText => buttonText;
    public string ImageUrl => imageUrl;
}
