namespace Gildenrow;

// What the scenes ask of their stage.
public sealed partial class PlotPointDialog
{
    // Who stands where: a name and a slot.
    readonly Dictionary<string, string> _slotsCharacterAliases = [];

    public PlotPointTemplate? template { get; private set; }

    PlotPointTemplate stage => template ?? throw new InvalidOperationException($"{plotPointSequenceData?.name} has no stage yet.");

    public SceneObject? LookupTemplateRoot() => template?.sceneObject;
    public SceneObject LookupShot(string name) => stage.LookupShot(name);
    public SceneObject? LookupCharacterRoot(string characterName) => stage.GetSlot(GetSlotName(characterName)).addedObject;

    public void SetTemplate(Template stageTemplate)
    {
        RemoveStage();
        template = Stage.Create<PlotPointTemplate>(stageTemplate, templateHolder);
        template.Initialize();
        SetContinueButtonActive(false);
        template.EnableFGObjects(plotPointSequenceData?.useForegroundObjects == true);
        if (totalActiveSceneSetups == 1)
            StartRoutine(DelayInput(DataManager.instance.coreConfigurationData.sceneSetupInputDelay));
    }

    void RemoveStage()
    {
        // The dialog closes without its stage, so that fades away by itself.
        if (template is { isAlive: true } last)
            Afterimage.Leave(last.sceneObject, ScreenManager.current?.effectsContainer, 1, ScreenManager.ClosingSeconds);
        template?.sceneObject.Destroy();
        template = null;
        _slotsCharacterAliases.Clear();
    }

    public void SetUpSlot(string slotName, string characterName, Template? objectTemplate, bool flip)
    {
        stage.GetSlot(slotName).Place(objectTemplate, flip);
        if (characterName != "")
            _slotsCharacterAliases[characterName] = slotName;
    }

    public void ClearSlot(string slotName) => stage.GetSlot(slotName).Clear();

    string GetSlotName(string characterName)
    {
        if (_slotsCharacterAliases.TryGetValue(characterName, out var slot))
            return slot;
        Log.Error($"Cannot find slot for character {characterName}. No backup option known, so continuing to throw the exception.");
        throw new KeyNotFoundException(characterName);
    }

    public void SetDialogueText(string characterName, string text, OffscreenBubbleType offscreenBubbleType)
    {
        UISounds.Play(sounds => sounds.voices[Chance.Below(sounds.voices.Length)]);
        stage.SetDialogueForSlot(GetSlotName(characterName), text, offscreenBubbleType);
    }

    public void ShowCharacterBubble(string characterName, bool show, OffscreenBubbleType offscreenBubbleType) =>
        stage.SetDialogueForSlot(GetSlotName(characterName), "", offscreenBubbleType);

    // Called for each line of dialogue. DelayInput hides the button as well, under its own name.
    public void SetContinueButtonActive(bool state) => template?.SetContinueButtonActive(state, typeof(Dialogue));

    public IEnumerator TransitionShot(string shot, ShotTransition transition, float transitionTime, Curve customCurve) =>
        stage.TransitionTo(shot, transition, transitionTime, customCurve);
}
