namespace Gildenrow;

/// <summary>Asks the player to agree to the terms of use and the privacy policy.</summary>
public sealed class TOSDialog : DialogBase
{
    SceneObject _headContainerL = null!, _headContainerR = null!;
    Text _titleText = null!, _descriptionText = null!, _termsButtonText = null!, _privacyButtonText = null!, _acceptButtonText = null!;
    Canvas _canvas = null!;

    public Action? onAccept;

    /// <summary>
    /// Stays unseen until the condition holds. Before the design data is there the dialog shows what is written in its template.
    /// </summary>
    public void Setup(AbstractCharacterData? charDataLeft, AbstractCharacterData? charDataRight, Func<bool> waitUntil)
    {
        _canvas.enabled = false;
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.tosTitle;
        _descriptionText.text = texts.tosDescription;
        _termsButtonText.text = texts.tosTermsButton;
        _privacyButtonText.text = texts.tosPrivacyButton;
        _acceptButtonText.text = texts.tosAcceptButton;
        ShowHead(charDataLeft, _headContainerL);
        ShowHead(charDataRight, _headContainerR);
        StartRoutine(ShowWhen(waitUntil));
    }

    static void ShowHead(AbstractCharacterData? character, SceneObject container)
    {
        if (CostumeDisplay.Of(character)?.headTemplate is not { } template)
            return;
        CostumeDisplay.AddAndScaleTemplateToTransform(template, container, System.Numerics.Vector2.One, resetAnchors: true);
    }

    IEnumerator ShowWhen(Func<bool> waitUntil)
    {
        while (!waitUntil())
            yield return null;
        if (Preloader.current != null)
            Preloader.instance.Hide();
        _canvas.enabled = true;
    }

    public void HandleAcceptPressed()
    {
        PlayCloseSound();
        onAccept?.Invoke();
    }

    public void HandleTOSLinkPressed() => Open(Pages.Terms);
    public void HandlePPLinkPressed() => Open(Pages.Privacy);

    static void Open(string page)
    {
        PlayCloseSound();
        Machine.OpenAddress(page);
    }

    // The back key does nothing: the terms must be accepted.
    public override void HandleBackButtonPressed() { }
}
