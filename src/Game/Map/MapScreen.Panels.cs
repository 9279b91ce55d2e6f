/*
 * Lets other features find, hide and change the map's panels without knowing where a character or
 * business is shown. A character can be in a business panel or in the main character panel, so
 * lookups ask both where it matters. Payout overrides are set before an upgrade is presented and
 * have to be cleared afterwards. The second half moves the traveller between businesses, with
 * automatedBusinessTravellerAnimationReady as the signal on which his routine waits.
 */
namespace Gildenrow;

// Lookups of the map's panels and characters for other features.
public sealed partial class MapScreen
{
    const float GoalsFadeSeconds = 0.2f;

    readonly List<SceneObject> _activePlotPointButtons = [];

    public MapPanelItem? GetMapPanelItem(BusinessData? businessData) =>
        businessData == null ? null : _mapBusinessList.GetMapPanelItem(businessData);

    /// <summary>
    /// If several panels contain the character, the first in the list's order is returned.
    /// </summary>
    public MapPanelItem? GetMapPanelForCharacter(CharacterData? characterData) =>
        characterData == null ? null : _mapBusinessList.panels.FirstOrDefault(panel => panel.ContainsCharacter(characterData));

    /// <summary>
    /// The cast gives null for characters that aren't CharacterData, such as repeaters, so for them
    /// the main panel alone decides.
    /// </summary>
    public bool IsMapCharacter(AbstractCharacterData characterData) =>
        GetMapPanelForCharacter(characterData as CharacterData) != null || _mainCharacterPanel?.ContainsCharacter(characterData) == true;

    public MapCharacterSlot? GetMapMainCharacterContainerForCharacter(AbstractCharacterData characterData) =>
        _mainCharacterPanel?.GetCharacterSlot(characterData);

    void ForEachPanel(Action<MapPanelItem> action)
    {
        // Works on a copy, so that an action may add or remove panels without breaking the loop.
        foreach (var panel in _mapBusinessList.panels.ToArray())
            action(panel);
    }

    /// <summary>
    /// hideTimer has an effect only together with hide. The trade offers of the main panel follow
    /// hide as well.
    /// </summary>
    public void HideAllMapPanelHudElements(bool hide, bool hideTimer)
    {
        ForEachPanel(panel =>
        {
            if (hide)
            {
                panel.StartBusinessSparkle();
                panel.HideHudElements(hideTimer);
            }
            else
            {
                panel.UpdateAfterBusinessSparkle();
            }
        });
        _mainCharacterPanel?.ShowTradeOffers(!hide);
    }

    public void StartBusinessProduction() => ForEachPanel(panel => panel.StartBusinessProduction());
    public void UpdateAllMapPanelsGoalComplete() => ForEachPanel(panel => panel.UpdateAfterGoalComplete());

    /// <summary>
    /// Does nothing for a business without a panel on the current street. The override stays until
    /// something writes 0.
    /// </summary>
    public void SetBusinessPayoutOverride(Business business, double payout)
    {
        if (GetMapPanelItem(business.businessData) is { } panel)
            panel.timer.payoutDisplayOverride = payout;
    }

    /// <summary>Until the upgrade of this character is presented, the panels show what they paid before.</summary>
    public void SetBusinessPayoutOverrides(CharacterData characterData)
    {
        // Without new perks at this level the payout doesn't change, so there is no former value
        // to keep on show.
        if (UserData.current?.GetUpgradeableFromData(UpgradeableType.Character, characterData) is not Character owned
            || !owned.HasUpgradePerksThisLevel())
            return;
        foreach (var panel in _mapBusinessList.GetMapPanelList(characterData, true))
            if (panel.business is { } business)
                panel.timer.payoutDisplayOverride = business.GetPreviousCharacterUpgradeLevelPayout(owned);
    }

    /// <summary>Clears the override of every panel, including those that the presentation never reached.</summary>
    public void ClearBusinessPayoutOverrides(CharacterData characterData)
    {
        foreach (var panel in _mapBusinessList.GetMapPanelList(characterData, true))
            panel.timer.payoutDisplayOverride = 0;
    }

    /// <summary>The goals fade away and are back at once.</summary>
    public void ShowGoals(bool show)
    {
        // The fading copy is left before the real goals are switched off, while there is still
        // something visible to copy. Showing them again needs no copy.
        if (!show && _goalDisplay is { } goals)
            Afterimage.Leave(goals.sceneObject, sceneObject, 1, GoalsFadeSeconds)?.ToFront();
        _goalDisplay?.SetGoalActive(show);
    }

    public void ShowMultiplierButton(bool show) => multiplierButton?.Show(show);
    public void SetEventButtonActive(bool isActive) => _eventButtonContainer?.SetActive(isActive);

    public void CreateBreakpointReward(BreakpointSequenceData? step)
    {
        if (step?.crateReward is not { } reward)
            return;
        // The order decides. Idle currency comes before the crate's type, and a currency reward is
        // matched before Shard, so a currency crate of type Shard would get the liquor template.
        // Whatever matches nothing gets the card template.
        var template = step.rewardIsIdleCurrency ? settings.cashBreakpointTemplate : reward.GetCrateContentType() switch
        {
            CrateContentType.DazeVodaz => settings.dazevodazBreakpointTemplate,
            _ when reward is CurrencyCrateItemData => settings.liquorBreakpointTemplate,
            CrateContentType.Shard => settings.shardBreakpointTemplate,
            _ => settings.cardBreakpointTemplate,
        };
        if (template == null)
            return;
        var badge = Stage.Create<BreakpointRewardBase>(template, step.owner.GetLootRewardParent());
        badge.Setup(step);
        // Hands the badge to the step, which keeps track of the objects that belong to it.
        step.AddSceneObject(badge.sceneObject);
    }

    public void AddPlotPointButton(SceneObject? button)
    {
        // Keeps each button in the list once, so that a single removal is enough to make it
        // inactive.
        if (button != null && !IsActivePlotPointButton(button))
            _activePlotPointButtons.Add(button);
    }

    public void RemovePlotPointButton(SceneObject? button)
    {
        if (button != null)
            _activePlotPointButtons.Remove(button);
    }

    public bool IsActivePlotPointButton(SceneObject button) => _activePlotPointButtons.Contains(button);

    /// <summary>
    /// False while a routine waits for the traveller's walk. It starts as true because nobody is
    /// walking yet.
    /// </summary>
    public bool automatedBusinessTravellerAnimationReady { get; private set; } = true;

    public void BlockAutomatedBusinessTravellerHide() => _mainCharacterPanel?.blockAutomatedBusinessTravellerHide = true;
    public void UnblockAutomatedBusinessTravellerHide() => _mainCharacterPanel?.blockAutomatedBusinessTravellerHide = false;
    public void RefreshMainPanelAutomatedBusinessTraveller(bool useFade) => _mainCharacterPanel?.UpdateAutomatedBusinessTraveller(useFade);
    public void StopAutomatedBusinessTravellerAnimation() =>
        _automatedBusinessTraveller?.PlayAnimation(AutomatedBusinessTraveller.Animation.Idle);

    void StartTraveller()
    {
        StopAutomatedBusinessTravellerAnimation();
        // Also releases a routine that still waits for a walk on the former street, which would
        // otherwise wait for an animation that was just stopped.
        automatedBusinessTravellerAnimationReady = true;
        _automatedBusinessTraveller?.StartAutomationAnimation();
    }

    /// <summary>
    /// Keeps him out of panels that are about to be destroyed, since he would go with them.
    /// </summary>
    void BringTravellerHome()
    {
        if (_initialAutomatedBusinessTravellerManagerParentContainer is { } home)
            _automatedBusinessTraveller?.Reparent(home);
    }

    /// <summary>Moves the traveller to a business, where he walks towards the middle of the street.</summary>
    public IEnumerator SetAndPlayAutomatedBusinessTravellerAnimation(BusinessData businessData)
    {
        // Without a traveller it ends before the flag is touched, so nothing is left waiting.
        if (_automatedBusinessTraveller is not { } traveller)
            yield break;
        automatedBusinessTravellerAnimationReady = false;
        var panel = GetMapPanelItem(businessData);
        // A business off the street and a panel without a placement both lead to the else branch.
        if (panel?.GetAllInChildren<AutomatedBusinessTravellerPlacement>().FirstOrDefault() is { } stop)
        {
            traveller.MoveTo(stop.automatedBusinessTravellerContainer);
            traveller.PlayAnimation(panel.businessOrientation == BusinessOrientation.Left
                ? AutomatedBusinessTraveller.Animation.Right
                : AutomatedBusinessTraveller.Animation.Left);
        }
        else
        {
            // With no place to walk, he goes home and the walk counts as done at once, so the loop
            // below ends without a wait.
            traveller.MoveTo(_initialAutomatedBusinessTravellerManagerParentContainer!);
            AutomatedBusinessTravellerAnimationDone();
        }
        while (!automatedBusinessTravellerAnimationReady)
            yield return null;
    }

    /// <summary>
    /// Ends the wait above, so it has to be called when the walk is over.
    /// </summary>
    public void AutomatedBusinessTravellerAnimationDone()
    {
        automatedBusinessTravellerAnimationReady = true;
        _automatedBusinessTraveller?.StartAutomationAnimation();
    }
}
