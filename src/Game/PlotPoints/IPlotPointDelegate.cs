namespace Gildenrow;

/// <summary>What the steps of a sequence may ask of whoever plays it.</summary>
public interface IPlotPointDelegate
{
    /// <summary>Taps go to the live game below.</summary>
    bool ignoreTaps { get; set; }
    bool shareAllowed { get; set; }
    /// <summary>While true, a tap advances the story.</summary>
    bool handlePlayerTap { get; set; }
    bool inputIsDelayed { get; }
    PlotPointSequenceData? plotPointSequenceData { get; }
    PlotPointTemplate? template { get; }

    SceneObject? LookupTemplateRoot();
    SceneObject LookupShot(string name);
    SceneObject? LookupCharacterRoot(string characterName);
    void SetTemplate(Template stageTemplate);
    void ClearSlot(string slotName);
    void SetUpSlot(string slotName, string characterName, Template? objectTemplate, bool flip);
    void ShowCharacterBubble(string characterName, bool show, OffscreenBubbleType offscreenBubbleType);
    void SetDialogueText(string characterName, string text, OffscreenBubbleType offscreenBubbleType);
    IEnumerator WaitForInput();
    void HandlePlayerTap();
    IEnumerator TransitionShot(string shot, ShotTransition transition, float transitionTime, Curve customCurve);
    void SetContinueButtonActive(bool state);

    /// <summary>Skips the rest of this step and of the sequence, which counts as told unless it has a gift left.</summary>
    void Abandon();

    /// <summary>Skips the rest too, as when the player has gone elsewhere. It comes again after so many seconds.</summary>
    void PutAside(float seconds);

    /// <summary>The sequence needn't come again, even if it ends early from here on.</summary>
    void MarkTold();

    /// <summary>The sequence ended before its last step, for whatever reason. Its dim and finger are gone by now.</summary>
    event Action? onCutShort;
}
