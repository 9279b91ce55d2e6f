/*
 * Finds the slots, shots and speech bubbles among its children once, in Initialize, and serves
 * them by name from then on. A line of dialogue goes to a bubble chosen by where its slot lies on
 * the screen at that moment. TransitionTo shows a shot by moving and scaling the scene root until
 * the shot fits, and shifts the foreground along with it each frame. Before Initialize the lookups
 * are empty, so each slot or shot asked for throws.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The stage of a scene: who stands where, what they say, and which part of it is seen.</summary>
public sealed class PlotPointTemplate : Component
{
    SceneObject? _sceneRoot, _continueButton, _parallaxObject;

    readonly Dictionary<string, StageSlot> _slots = [];
    readonly Dictionary<string, SceneObject> _shots = [];
    readonly SwitchStack _continueButtonSwitch = new(allowRedundantSwitchOff: true);
    StageBubble[] _bubbles = [];

    public SceneObject sceneRoot => _sceneRoot ?? sceneObject;
    public IEnumerable<string> slotNames => _slots.Keys;
    public IEnumerable<string> shots => _shots.Keys;
    public SceneObject? leftmostShot => _shots.Values.MinBy(shot => shot.placement.localPosition.X);
    public SceneObject? rightmostShot => _shots.Values.MaxBy(shot => shot.placement.localPosition.X);

    public void Initialize()
    {
        // Of two slots or shots with one name, the first counts.
        foreach (var slot in GetAllInChildren<StageSlot>(includeInactive: true))
            _slots.TryAdd(slot.name, slot);
        foreach (var shot in GetAllInChildren<StageShot>(includeInactive: true))
            _shots.Add(shot.name, shot.sceneObject);
        _bubbles = [.. GetAllInChildren<StageBubble>(includeInactive: true)];
        _continueButtonSwitch.onSwitch += HandleContinueButtonSwitchSwitched;
    }

    protected override void OnDestroyed() => _continueButtonSwitch.onSwitch -= HandleContinueButtonSwitchSwitched;

    public bool HasSlot(string name) => _slots.ContainsKey(name);
    public bool HasShot(string name) => _shots.ContainsKey(name);

    public StageSlot GetSlot(string name) =>
        _slots.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"The stage {sceneObject.name} has no slot {name}.");

    public SceneObject LookupShot(string name) =>
        _shots.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"The stage {sceneObject.name} has no shot {name}.");

    /// <summary>
    /// The stack holds requests to hide, not to show, so the state is negated here and again in the
    /// handler.
    /// </summary>
    public void SetContinueButtonActive(bool state, object requester) => _continueButtonSwitch.Switch(!state, requester);

    void HandleContinueButtonSwitchSwitched(SwitchStack stack, bool isHidden) => _continueButton?.SetActive(!isHidden);

    /// <summary>Shows the slot's bubble and hides all others; an empty text hides them all.</summary>
    public void SetDialogueForSlot(string slotName, string text, OffscreenBubbleType offscreenBubbleType)
    {
        foreach (var bubble in _bubbles)
            bubble.sceneObject.SetActive(false);
        DebugSetDialogueForSlotWithoutClearing(slotName, text, offscreenBubbleType);
    }

    public void DebugSetDialogueForSlotWithoutClearing(string slotName, string text, OffscreenBubbleType offscreenBubbleType)
    {
        // Returns before the slot is looked up, so an empty text may come with an unknown slot
        // name.
        if (text == "")
            return;
        var slot = GetSlot(slotName);
        var place = Screen.FromWorld(slot.placement.worldPosition).X;
        // Left of 0 or right of the screen's width, an edge bubble of the wanted type speaks: a
        // slot at -40 takes the left one. Exactly on the border counts as seen. First throws where
        // no bubble matches.
        var speaking = slot.useOffscreenSpeechBubbles && (place < 0 || place > Screen.size.X)
            ? _bubbles.First(bubble => bubble.Equals(offscreenBubbleType, place < 0 ? Orientation.Left : Orientation.Right))
            : _bubbles.First(bubble => bubble.slot == slotName);
        speaking.Say(text, slot);
    }

    public IEnumerator TransitionTo(string name, ShotTransition transition, float time, Curve customCurve)
    {
        var scene = sceneRoot.placement;
        var shot = LookupShot(name).placement;
        var fit = shot.GetRectTransformFitMatrix(scene, true);
        // Starts from where the scene is now, not from a named shot, so a move can begin anywhere.
        var (fromPosition, fromScale) = (scene.localPosition, scene.scale);
        var toScale = fit.GetScale();
        var toPosition = fit.GetTranslation() * toScale;
        for (var part = transition == ShotTransition.Cut ? 1f : 0f; ;)
        {
            // A cut is already at 1 and stays there. A time of zero or less also ends at once,
            // which avoids dividing by it.
            part = time > 0 ? Math.Min(1, part + FrameTime.delta / time) : 1;
            var way = transition switch
            {
                ShotTransition.Cut => 1,
                ShotTransition.Pan => part * part * (3 - 2 * part),
                _ => customCurve.Evaluate(part),
            };
            scene.localPosition = Vector2.Lerp(fromPosition, toPosition, way);
            scene.scale = Vector2.Lerp(fromScale, toScale, way);
            MoveForeground(shot.size.X);
            yield return new WaitForEndOfFrame();
            // Checked only after the wait, so the final placement is applied for a frame before
            // the routine ends.
            if (part >= 1)
                yield break;
        }
    }

    public void SkipCurtain()
    {
        foreach (var opening in GetAllInChildren<Animator>())
            opening.Play(opening.currentState, 1);
    }

    public void EnableFGObjects(bool enable) => _parallaxObject?.SetActive(enable);

    void MoveForeground(float shotWidth)
    {
        // Neither shot can be null here, because TransitionTo has already found one. With a single
        // shot the distance is 0 and the foreground stays put.
        var left = leftmostShot!.placement.localPosition.X;
        var distance = rightmostShot!.placement.localPosition.X - left;
        if (distance > 0)
            UpdateFGParallax((sceneRoot.placement.localPosition.X - left) / distance, shotWidth);
    }

    /// <summary>Moves the foreground faster than the background, for depth.</summary>
    public void UpdateFGParallax(float percentageFromLeft, float marginFactor)
    {
        // Only the width beyond the margin is used: with 3000 against 2000, x runs from -500 at 0
        // to 500 at 1, and is 0 in the middle.
        if (_parallaxObject?.placement is { } foreground)
            foreground.localPosition = new((foreground.size.X - marginFactor) * (percentageFromLeft - 0.5f), foreground.localPosition.Y);
    }
}
