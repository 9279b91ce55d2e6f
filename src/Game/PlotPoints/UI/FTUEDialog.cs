/*
 * Fills in the texts and the speaker's figure, then holds back the button for a given delay. Until
 * the button shows, neither the overlay nor the back button closes the dialog, so all ways out
 * open together.
 */
namespace Gildenrow;

/// <summary>Tells something in a few words. Its button waits until they can have been read.</summary>
public sealed class FTUEDialog : DialogBase
{
    Text title = null!, content = null!, okButtonText = null!;
    Button overlayButton = null!;
    // Who tells it, in the costume that the player chose.
    SceneObject _figure = null!;
    AssetReferenceCharacterData _speaker = new();

    public Button okButton { get; private set; } = null!;

    public void Initialize(string title, string content, string okButtonText, float buttonDelay)
    {
        this.title.text = title;
        this.content.text = content;
        this.okButtonText.text = okButtonText;
        CostumeDisplay.AddAndScaleTemplateToTransform(_speaker.asset?.currentCostume?.largeTemplate, _figure);
        // Hidden before the routine starts, which brings it back at the end of the delay; zero or
        // less skips the wait.
        ShowButton(false);
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
        StartRoutine(ShowButtonAfter(buttonDelay));
        UISounds.Play(sounds => sounds.openMenu);
    }

    IEnumerator ShowButtonAfter(float delay)
    {
        if (delay > 0)
            yield return new WaitSeconds(delay);
        ShowButton(true);
    }

    void ShowButton(bool isShown)
    {
        okButton.sceneObject.SetActive(isShown);
        overlayButton.interactable = isShown;
    }

    public override void HandleBackButtonPressed()
    {
        // The button's own state is the test, so going back can't cut the delay short.
        if (okButton.sceneObject.activeSelf)
            HandleCloseButtonPress();
    }
}
