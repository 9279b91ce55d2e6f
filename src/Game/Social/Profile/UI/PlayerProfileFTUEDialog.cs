namespace Gildenrow;

/// <summary>"Who are you?": the first name, which is free, and an avatar. Only its button answers it.</summary>
public sealed class PlayerProfileFTUEDialog : DialogBase
{
    Text _playerProfileName = null!;
    AvatarPicker _picker = null!;
    SceneObject _preSelectionNamePanel = null!, _postSelectionNamePanel = null!, _actionableGlow = null!;
    Button _saveButton = null!;

    bool _isAnswered;

    public void Setup(AvatarData? equippedAvatar, List<AvatarData> allAvatarData)
    {
        ProfileAnalytics.Send("PlayerProfileView_FTUE");
        UserData.current!.hasClaimedFTUEFreeRename = false;
        ShowName(isChosen: false);
        _picker.Setup(equippedAvatar, allAvatarData);
    }

    public void HandleEditNamePressed()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        _actionableGlow.SetActive(false);
        // Renaming again in this dialog is free too; only the first name can't be cancelled.
        var isFirst = !_saveButton.interactable;
        UserData.current!.hasClaimedFTUEFreeRename = false;
        ProfileNameChangeDialog.Open(isFirst, UserData.current.playerProfileName, dialog =>
        {
            dialog.SetDialogHeader(UILocalizationSettings.main.nameChangeDialogFirstNameTitle);
            dialog.onNameChanged += _ => ShowName(isChosen: true);
        });
    }

    public void HandleSavePressed()
    {
        ProfileAnalytics.SendClosed("PlayerProfileClosed_FTUE", _picker.avatarViewsCounter);
        if (_picker.Apply() is { } avatar)
            ProfileAnalytics.Send("ChangeAvatar", $"{avatar.avatarId},{ProfileAnalytics.contentSource}");
        _isAnswered = UserData.current!.hasClaimedFTUEFreeRename = true;
        Close();
    }

    public override void HandleBackButtonPressed() { }

    // A close by code, such as a link's, doesn't count as an answer.
    public override void OnClosed(DialogBase dialog)
    {
        if (!_isAnswered)
            PlayerProfileFTUEHandler.CancelFlow();
        base.OnClosed(dialog);
    }

    void ShowName(bool isChosen)
    {
        _playerProfileName.text = UserData.current!.playerProfileName;
        _preSelectionNamePanel.SetActive(!isChosen);
        _postSelectionNamePanel.SetActive(isChosen);
        _saveButton.SetPressable(isChosen, "button-gold");
    }
}
