namespace Gildenrow;

// How the table finds what lies in dialogs, and what a press there needs.
public sealed partial record LessonTarget
{
    static ScrollView? wardrobe => Open<UpgradeCharacterCardDialog>()?.GetInChildren<ScrollView>();

    // The row stands still, and its window doesn't cut the tile that beats in it, nor the light around that.
    static void HoldWardrobe(bool isHeld)
    {
        wardrobe?.horizontal = !isHeld;
        wardrobe?.Get<Clip>()?.enabled = !isHeld;
    }

    static T? Open<T>() where T : class => screens.GetDialog<T>();

    /// <summary>It is open, and its opening has been played.</summary>
    static bool HasOpened<T>() where T : class => Open<T>() is { } dialog && (dialog as IDuplicatable)?.IsReadyToDuplicate() != false;

    // The automation dialog has one button, and "Upgrade" is one of its faces.
    static SceneObject? FindConfirmButton(LessonAction lesson) => Open<IConfirmPurchaseDialog>() switch
    {
        var dialog when lesson.confirmDialog != ActionableConfirmDialogs.UpgradeBusinessAutomation => dialog?.buyButtonObject,
        BuyAutoCollectDialog { upgradeObject.activeSelf: true } automation => automation.buyButtonObject,
        _ => null,
    };

    static SceneObject? FindEventDialogButton(LessonAction lesson) => lesson.eventDialogButton switch
    {
        ActionableDialogButtons.Confirm => Open<IEventDialog>()?.GetConfirmButton(),
        ActionableDialogButtons.Cancel => Open<IEventDialog>()?.GetCancelButton(),
        _ => Open<IEventDialog>()?.GetCloseButton(),
    };

    // A press while the dialog still opens would come before the highlight listens.
    static bool IsEventDialogReady(LessonAction lesson)
    {
        var isReady = HasOpened<IEventDialog>();
        if (lesson.verb == Highlight)
            FindEventDialogButton(lesson)?.Get<Button>()?.interactable = isReady;
        return isReady;
    }

    static Action? Enable(SceneObject? button)
    {
        button?.Get<Button>()?.interactable = true;
        return null;
    }

    // A lesson opened this offer in place of the shard controller, so the lesson also grants the unlock.
    static Action GrantUnlockOnPress(LessonAction lesson)
    {
        var dialog = Open<UnlockReadyDialog>()!;
        dialog.OnUnlock += Grant;
        return () => dialog.OnUnlock -= Grant;

        void Grant()
        {
            dialog.Close();
            ServiceLocator.instance.GetService<ShardService>()?.AwardUnlock(dialog.shardReward!.shardData);
        }
    }

    static CostumeCardDisplay? RequireCostumeCard(LessonAction lesson)
    {
        var card = lesson.costume is { } costume ? Open<UpgradeCharacterCardDialog>()?.GetCostumeCard(costume) : null;
        if (card == null)
            Log.Error("Could not find CostumeCardDisplay for CostumeData: " + lesson.costume?.name);
        return card;
    }

    static SceneObject? FindCostumeSelector(LessonAction lesson) =>
        RequireCostumeCard(lesson) is not { } card ? null : lesson.onDetailsButton ? card.detailsButton.sceneObject : card.sceneObject;

    static (Button asked, Button other) FindCostumeButtons(LessonAction lesson)
    {
        var card = RequireCostumeCard(lesson)!;
        return lesson.tapTarget == TapTarget.TapCardToEquip ? (card.cardButton, card.detailsButton) : (card.detailsButton, card.cardButton);
    }

    // The whole list is lifted, and a dialog that one of its other buttons opens would lie beneath the dim.
    static Action DisableOtherCostumeButtons(LessonAction lesson)
    {
        var (asked, other) = FindCostumeButtons(lesson);
        var cards = asked.GetInParents<ScrollView>()?.GetAllInChildren<CostumeCardDisplay>() ?? [];
        var disabled = cards.Select(card => card.detailsButton).Append(other).Where(button => button != asked && button.enabled).ToList();
        disabled.ForEach(button => button.enabled = false);
        return () => disabled.ForEach(button => button.enabled = true);
    }

    static SceneObject? FindPassClaimButton(LessonAction lesson) =>
        Open<SeasonPassDialog>()?.GetGoalRewardDisplay(lesson.index, lesson.rewardSettingType, false)?.ClaimButton;
}
