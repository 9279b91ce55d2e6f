/*
 * Runs the appearances of a character who can be caught with a tap. OnCreated hands the component
 * to FloatingAdController; PopUp stores the settings and callbacks, and PopUpRoutine then
 * alternates SlideIn and SlideOut until no opportunity is left and calls onExitedScreen. A press
 * ends the appearance through StopFloatingAd and calls onPressed instead. IsActive and
 * _catchOpportunitiesLeft outlive a disabling of the component, so an interrupted appearance can
 * go on later. LootExplode stands apart from this cycle: it grants a reward and shows the loot.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The floating ad (Mossby): leans in at the map's edges a few times, jeers, and bursts into loot when he is caught.</summary>
public sealed class FloatingAd : Component
{
    const string Hit = "Hit", LeanIn = "LeanIn", LeanOut = "LeanOut";
    const float LeanOutDelay = 0.5f, TowardsMiddle = 0.85f;

    SceneObject _characterContainer = null!;
    Animator _characterAnimator = null!;
    Button _interactableArea = null!;
    SceneObject[] _anchorPoints = [];
    // Who floats here; he leaves the quay for it.
    string _person = "";
    /// <summary>
    /// The recharge rate is the share of the maximum chance that each pop-out gives back, not a
    /// chance itself.
    /// </summary>
    float _maxTauntSFXChance, _tauntSFXRechargeRate, audioFadeTime = 1.5f;

    Action? _onPressed, _onExitedScreen;
    RoutineHandle? _popUpRoutine;
    Voice? _currentTauntSound;
    int _catchOpportunitiesLeft;
    float _exposedDuration = 1.5f, _hideDuration = 1, _currentTauntSFXChance;
    /// <summary>
    /// Swaps the two taunts in turn; it starts false, so the jeer comes first.
    /// </summary>
    bool _tauntToggle;

    /// <summary>An appearance is under way; on a hidden map it waits.</summary>
    public bool IsActive { get; private set; }

    protected override void OnCreated()
    {
        // There is no player when the template is opened by itself.
        if (_anchorPoints.Length > 0 && UserData.current != null)
            FloatingAdController.instance.Initialize(this);
    }

    protected override void OnEnabled()
    {
        // The component may have been disabled while he was exposed, so it starts untappable. An
        // unfinished appearance then begins again with the opportunities still left.
        _interactableArea.interactable = false;
        _currentTauntSound = null;
        if (IsActive)
            Appear();
        else
            ShowOnQuay(true);
    }

    public void PopUp(FloatingAdSettings settings, Action onPressed, Action onExitedScreen)
    {
        (_onPressed, _onExitedScreen) = (onPressed, onExitedScreen);
        (_catchOpportunitiesLeft, _hideDuration, _exposedDuration) =
            (settings.catchOpportunities, settings.hideDuration, settings.exposedDuration);
        // Starts at the maximum, so the first pop-out already has the full chance of a taunt.
        _currentTauntSFXChance = _maxTauntSFXChance;
        IsActive = true;
        // While disabled, only the state is recorded; OnEnabled sees IsActive and starts the
        // appearance.
        if (isActiveAndEnabled)
            Appear();
    }

    public void HandlePressed()
    {
        _characterAnimator.SetTrigger(Hit);
        // Cut off at once, so that it doesn't run on under the hit sound; StopFloatingAd alone
        // would only fade it out.
        _currentTauntSound?.Stop();
        UISounds.Play(AnyHit);
        StopFloatingAd();
        _onPressed?.Invoke();
    }

    /// <summary>
    /// Ends the appearance without calling either callback.
    /// </summary>
    public void ExplodeWithoutReward() => StopFloatingAd();

    /// <summary>Grants the reward at once; the loot only shows it.</summary>
    public void LootExplode(FloatingAdReward reward)
    {
        var service = UserDataService.instance;
        // Reported before the branch below, so that a reward for another content is counted too.
        Report(reward);
        // The event may have closed during the ad: its reward must not go to the town's balance.
        if (reward.content != service.contentMode)
        {
            service.AddCurrency(reward.currency, reward.amount, content: reward.content);
            return;
        }
        // After an offered ad the loot bursts from the world's origin. Otherwise it starts at the
        // character, with X drawn towards the middle: 4 becomes 3.4, while Y stays.
        var from = reward.adOffered ? Vector2.Zero : _characterContainer.placement.worldPosition * new Vector2(TowardsMiddle, 1);
        LootExplosion.Explode(reward.GetLootType(), reward.amount, new(from.X, from.Y, 0, "Products"), default,
            new(false, CurrencyOffset.NO_GROUP_ID));
    }

    static AudioClip? AnyHit(AudioConfigurationData sounds)
    {
        AudioClip?[] hits = [sounds.bossFightHit1, sounds.bossFightHit2, sounds.bossFightHit3, sounds.bossFightHit4, sounds.bossFightHit5];
        return hits[Chance.Below(hits.Length)];
    }

    static void Report(FloatingAdReward reward)
    {
        const string source = "FloatingAd Reward";
        var subsource = reward.adWatched ? "With Bonus" : "Without Bonus";
        // DazeVodaz counts as ordinary currency even when it was won in the event.
        var isEventCurrency = reward.content == UserData.Content.TimeLimitedEvent && reward.currency != UserData.Currency.DazeVodaz;
        if (reward.currency == UserData.Currency.Cash)
        {
            // Cash has an event type of its own; the return keeps it from being reported a second
            // time as a currency.
            Vantry.Instance.SendEvent(new ZRWCashInEvent(reward.amount, source, subsource, "", AdSources.place, 0, isEventCurrency));
            return;
        }
        var income = new ZRWCurrencyEvent();
        income.AddCurrencyIn(reward.currency, reward.amount, source, subsource, "", "", AdSources.place, 0, 0, "", isEventCurrency);
        Vantry.Instance.SendEvent(income);
    }

    void Appear()
    {
        // Two routines at once would both count down _catchOpportunitiesLeft.
        StopRoutine(_popUpRoutine);
        ShowOnQuay(false);
        _popUpRoutine = StartRoutine(PopUpRoutine());
    }

    IEnumerator PopUpRoutine()
    {
        while (_catchOpportunitiesLeft > 0)
        {
            SlideIn();
            yield return new WaitSeconds(_exposedDuration);
            SlideOut();
            // The last pop-out has no pause after it: three opportunities give three exposures and
            // two pauses, and the exit follows at once.
            if (--_catchOpportunitiesLeft > 0)
                yield return new WaitSeconds(_hideDuration);
        }
        // Cleared before the callback, which may start a new appearance through PopUp; clearing it
        // afterwards would undo that.
        IsActive = false;
        ReturnToQuay();
        _onExitedScreen?.Invoke();
    }

    // Not before he has floated off. Hidden meanwhile, the map shows him at once when it comes back.
    void ReturnToQuay() => this.AfterSeconds(LeanOutDelay, () => ShowOnQuay(!IsActive));

    /// <summary>
    /// Does nothing when the screen, the map, its panel or the person's place is missing, so
    /// callers need not check for a map.
    /// </summary>
    void ShowOnQuay(bool isThere) =>
        ScreenManager.current?.mapScreen?.mainCharacterPanel?.GetPlaceOf(_person)?.ShowPerson(isThere);

    void SlideIn()
    {
        var anchor = _anchorPoints[Chance.Below(_anchorPoints.Length)];
        _characterContainer.SetParent(anchor);
        _characterContainer.placement.position = Vector2.Zero;
        // An anchor to the right of this component's own origin mirrors him: a local X of 3 gives
        // a scale of -1, while 0 or less gives 1.
        _characterContainer.placement.scale = new(placement.ToLocal(anchor.placement.worldPosition).X > 0 ? -1 : 1, 1);
        if (ScreenManager.current?.mapScreen is { } map)
            _characterContainer.Get<StreetGap>()?.Find(map.street);
        _characterAnimator.SetTrigger(LeanIn);
        _interactableArea.interactable = true;
        UISounds.Play(sounds => sounds.trunkAppears);
        MaybeTaunt();
    }

    // After a taunt the chance of the next one builds up again, pop-out by pop-out.
    void MaybeTaunt()
    {
        // With a maximum of 0.4 and a recharge rate of 0.25, a taunt drops the chance to 0, and
        // the next pop-outs have 0.1, 0.2, 0.3 and then 0.4, where it stays until he taunts again.
        _currentTauntSFXChance = Math.Min(_maxTauntSFXChance, _currentTauntSFXChance + _maxTauntSFXChance * _tauntSFXRechargeRate);
        if (Chance.Value() >= _currentTauntSFXChance)
            return;
        var sounds = DataManager.instance.audioConfigurationData;
        _currentTauntSound = AudioController.instance.PlaySound(_tauntToggle ? sounds.mossbyTauntLaugh : sounds.mossbyTauntJeer, 1);
        (_currentTauntSFXChance, _tauntToggle) = (0, !_tauntToggle);
    }

    void SlideOut()
    {
        _characterAnimator.SetTrigger(LeanOut);
        _interactableArea.interactable = false;
        // Only forgotten, not stopped: the taunt plays to its end, and a later press no longer
        // cuts it off.
        _currentTauntSound = null;
    }

    /// <summary>
    /// Stops the routine that would call onExitedScreen, so a caught character doesn't report an
    /// exit as well.
    /// </summary>
    void StopFloatingAd()
    {
        _currentTauntSound?.FadeOut(audioFadeTime);
        StopRoutine(_popUpRoutine);
        (IsActive, _catchOpportunitiesLeft) = (false, 0);
        _interactableArea.interactable = false;
        // When disabled, the delayed exit is skipped; OnEnabled shows him on the quay later, since
        // IsActive is false by then.
        if (isActiveAndEnabled)
            this.AfterSeconds(LeanOutDelay, Leave);
    }

    /// <summary>
    /// Runs half a second after the stop, and ReturnToQuay waits as long again, so he is back about
    /// a second after he was caught.
    /// </summary>
    void Leave()
    {
        SlideOut();
        ReturnToQuay();
    }
}
