/*
 * Fills one dialog for two uses, an invitation and a message of the caller's own. Both Setup
 * methods prepare the offer and end in Show, which also sends the prompt event, but only the
 * invitation stores an action for the button.
 */
namespace Gildenrow;

/// <summary>Invites the player to connect, and in its second form thanks them for it.</summary>
public sealed class FacebookPromptDialog : DialogBase
{
    Text _titleText = null!, _bodyText = null!;
    BaseFacebookConnectOffer _offer = null!;

    Action? _onConnect;

    static FacebookFriendsConfigurationData settings => FacebookFriendsConfigurationData.main;

    public void Setup(Action onConnect)
    {
        _onConnect = onConnect;
        _offer.Setup();
        Show(settings.facebookPromptDialogTitle, settings.facebookPromptDialogMessage.FormatLocalized(settings.connectCreditAmount));
    }

    public void Setup(string title, string message)
    {
        _offer.Setup();
        // Must follow the parameterless Setup, which would otherwise put the connect title and the
        // icon back.
        _offer.Setup(settings.creditReceivedDialogButton, showIcon: false);
        Show(title, message);
    }

    public void HandleButtonPressed() => CloseWith(_onConnect);

    void Show(string title, string body)
    {
        (_titleText.text, _bodyText.text) = (title, body);
        Vantry.Instance.SendEvent(new ZRWContentModeEvent("facebookConnect_prompt"));
    }
}
