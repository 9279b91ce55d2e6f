namespace Gildenrow;

// What the scenes ask of their stage.
public sealed partial class PlotPointDialog
{
    // Who stands where: a name and a slot.
    readonly Dictionary<string, string> _slotsCharacterAliases = [];

    // The stage that was removed last, and what still shows of it.
    static (PlotPointTemplate stage, Afterimage? picture)? _last;

    public PlotPointTemplate? template { get; private set; }

    PlotPointTemplate stage => template ?? throw new InvalidOperationException($"{plotPointSequenceData?.name} has no stage yet.");

    // A scene that begins on the same stage while that can still be seen goes on there: no curtain rises, and nobody comes in again.
    PlotPointTemplate? continued => _last is { } last && last.picture.Exists() && last.stage.name == stage.name ? last.stage : null;

    public SceneObject? LookupTemplateRoot() => template?.sceneObject;
    public SceneObject LookupShot(string name) => stage.LookupShot(name);
    public SceneObject? LookupCharacterRoot(string characterName) => stage.GetSlot(GetSlotName(characterName)).addedObject;

    public void SetTemplate(Template stageTemplate)
    {
        RemoveStage();
        template = Stage.Create<PlotPointTemplate>(stageTemplate, templateHolder);
        template.Initialize();
        if (continued != null)
            template.SkipCurtain();
        SetContinueButtonActive(false);
        template.EnableFGObjects(plotPointSequenceData?.useForegroundObjects == true);
        if (totalActiveSceneSetups == 1)
            StartRoutine(DelayInput(DataManager.instance.coreConfigurationData.sceneSetupInputDelay));
    }

    void RemoveStage()
    {
        // The dialog closes without its stage, so that fades away by itself.
        if (template is { isAlive: true } last)
            _last = (last, Afterimage.Leave(last.sceneObject, ScreenManager.current?.effectsContainer, 1, ScreenManager.ClosingSeconds,
                stays: plotPointSequenceData is { isLesson: true } ? 0 : ScreenManager.SecondsForNext));
        template?.sceneObject.Destroy();
        template = null;
        _slotsCharacterAliases.Clear();
    }

    public void SetUpSlot(string slotName, string characterName, Template? objectTemplate, bool flip)
    {
        var slot = stage.GetSlot(slotName);
        slot.Place(objectTemplate, flip);
        if (continued?.GetSlot(slotName).addedObject is { } person && person.name == slot.addedObject?.name)
            slot.SkipEntrance();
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
