/*
 * Presents the reward of one goal and claims that goal on closing. Setup keeps the goal, hides the
 * optional parts and lets Show choose picture and footer by reward type; OnClosed then hands the
 * goal to GoalService. Two decisions made while showing matter beyond the display: whether a
 * character reward turns into cards, stored on the goal itself, and the generated card amount,
 * kept in a field until the claim.
 */
namespace Gildenrow;

/// <summary>Shows a goal's reward. The goal is claimed when the dialog ends.</summary>
public sealed class GoalClaimedDialog : DialogBase
{
    Text _titleText = null!, _footerText = null!, _cardName = null!;
    Image _rewardIcon = null!, _face = null!;
    SceneObject _cardIcon = null!, _crowbar = null!, _lockIcon = null!;
    Image _cardPicture = null!;
    Box _portrait = null!;
    Placement _claimButton = null!;
    Animator? _sparkleAnimator;
    float _playSparkleDelay = 1;
    Goal? _goal;
    /// <summary>
    /// Keeps this marker unless the reward is of type Cards; OnClosed passes the field on in either
    /// case.
    /// </summary>
    double _precalculatedRewardAmount = GoalService.NotPrecalculated;

    static UILocalizationSettings texts => UILocalizationSettings.main;

    public void Setup(Goal goal)
    {
        _goal = goal;
        _titleText.text = texts.goalClaimedTitle;
        // These four start hidden because the branches of Show only switch on the ones they need.
        foreach (var extra in new[] { _lockIcon, _cardIcon, _crowbar, _portrait.sceneObject })
            extra.SetActive(false);
        Show(goal, goal.goalTargetData!);
        UISounds.Play(sounds => sounds.openMenu);
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

    void Show(Goal goal, GoalTargetData definition)
    {
        switch (goal.goalRewardType)
        {
            case GoalRewardType.Character:
                var character = definition.rewardCharacter!;
                // Decided when the dialog is set up and written to the goal: a character who is
                // already unlocked is shown as cards, any other as a new character.
                goal.characterRewardIsCards = UserData.current!.IsUnlocked(UpgradeableType.Character, character);
                if (goal.characterRewardIsCards)
                    ShowCards(DataManager.instance.coreConfigurationData.GetCardRewardForUnlockedCharacter(character), character);
                else
                    ShowNewCharacter(character);
                break;
            case GoalRewardType.Crate:
                var look = definition.rewardCrate!.crateDisplayData;
                _crowbar.SetActive(true);
                ShowReward(look?.openTrunkIcon, texts.goalClaimedCrate.FormatLocalized(look?.displayName));
                break;
            case GoalRewardType.Cards:
                // The claim grants what is shown here.
                _precalculatedRewardAmount = definition.rewardAsset!.GenerateRewardItemQuantity();
                ShowCards((int)_precalculatedRewardAmount, definition.rewardAsset);
                break;
            case GoalRewardType.Currency:
                ShowMoney(definition.rewardCurrency, goal.GetRewardAmount());
                break;
            default:
                // The remaining reward types have no icon here, so the goal's own description has
                // to say it all.
                _rewardIcon.sceneObject.SetActive(false);
                _footerText.text = definition.rewardDescription;
                break;
        }
    }

    void ShowReward(Sprite? icon, string footer)
    {
        _rewardIcon.sprite = icon;
        _footerText.text = footer;
    }

    void ShowNewCharacter(CharacterData character)
    {
        _lockIcon.SetActive(true);
        _rewardIcon.sceneObject.SetActive(false);
        _face.sprite = character.defaultHeadSprite;
        _portrait.style = RarityStyle.Picture(character.GetRarity());
        _portrait.sceneObject.SetActive(true);
        _footerText.text = texts.goalClaimedNewCharacter.FormatLocalized(character.GetDisplayName());
        StartRoutine(PlaySparkle());
    }

    IEnumerator PlaySparkle()
    {
        // A delay of 0 or less skips the wait, so the sparkle starts without a pause.
        if (_playSparkleDelay > 0)
            yield return new WaitSeconds(_playSparkleDelay);
        _sparkleAnimator?.SetTrigger("Sparkle");
    }

    void ShowCards(int amount, IProgressData cards)
    {
        _rewardIcon.sceneObject.SetActive(false);
        _cardIcon.SetActive(true);
        _cardPicture.sprite = cards.GetDisplayIcon();
        _cardName.text = cards.GetDisplayName().ToUpperInvariant();
        // An amount of 1 or less takes the singular text.
        _footerText.text = (amount > 1 ? texts.goalClaimedCardsMultiple : texts.goalClaimedCardsSingle)
            .FormatLocalized(amount, cards.GetDisplayName());
    }

    void ShowMoney(UserData.Currency currency, double amount)
    {
        var kind = CurrencyKind.Find(currency);
        // Whole currencies lose their fraction before the text is chosen, so 1.8 of a hard one
        // becomes 1 and takes the singular text.
        if (kind is { isWhole: true })
            amount = Math.Truncate(amount);
        // Only hard currencies have a plural text: 500 of another known currency still uses the
        // single form. A currency without a kind gets no text, which leaves the footer empty.
        var text = kind == null ? null
            : kind.isHard && amount > 1 ? texts.goalClaimedCurrencyMultiple : texts.goalClaimedCurrencySingle;
        ShowReward(DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(currency),
            text?.FormatLocalized(FormattingUtilities.GetFormattedNumber(amount), texts.GetCurrencyString(currency)) ?? "");
    }

    public override void OnClosed(DialogBase dialog)
    {
        // Without a goal from Setup there is nothing to claim. The field is cleared after the
        // claim, so a later call can't complete the same goal again.
        if (_goal is { } goal)
            GoalService.instance.CompleteGoal(goal, false, _claimButton.worldPosition, _precalculatedRewardAmount);
        _goal = null;
        base.OnClosed(dialog);
    }
}
