/*
 * Unlocks the next button only while the typed text equals the keyword from the settings. Each
 * change of the field runs OnTextUpdated, which sets the button, the styles and the check mark
 * together; a press merely raises onNextClicked, and the subscriber does the rest.
 */
namespace Gildenrow;

/// <summary>Deletes the account once the player has typed the word that says so.</summary>
public sealed class DeleteAccDialog : DialogBase
{
    Text title = null!, body = null!, deleteMessageTitle = null!, nextButtonText = null!, cancelButtonText = null!;
    Button nextButton = null!;
    Box nextButtonImage = null!, fieldImage = null!;
    SceneObject checkMarkImage = null!;
    InputField _inputField = null!;

    public event Action? onNextClicked;

    public string textToMatch { get; private set; } = "";
    public bool textMatch { get; private set; }

    protected override void OnCreated()
    {
        _inputField.onChanged += OnTextUpdated;
        // Puts the dialog in its locked state before anything is typed.
        OnTextUpdated("");
    }

    public void Setup(AccountDeletionSettings settings)
    {
        var words = settings.deletePromptDialogSetting;
        title.text = words.headerText;
        body.text = words.messageText;
        textToMatch = words.confirmPromptKeyword;
        // With the keyword "DELETE", "Type {0}" becomes "Type DELETE".
        deleteMessageTitle.text = words.confirmPromptText.Replace("{0}", textToMatch);
        nextButtonText.text = words.confirmButtonText;
        cancelButtonText.text = words.cancelButtonText;
    }

    public void OnTextUpdated(string text)
    {
        // The comparison is exact, so case and spaces count. The length check keeps an empty field
        // from matching before Setup has given a keyword.
        textMatch = textToMatch.Length > 0 && text == textToMatch;
        nextButton.interactable = textMatch;
        nextButtonImage.style = textMatch ? "button-coral" : "button-grey";
        fieldImage.style = textMatch ? "field-good" : "field";
        checkMarkImage.SetActive(textMatch);
    }

    public void OnNextClicked()
    {
        PlayCloseSound();
        onNextClicked?.Invoke();
    }
}
