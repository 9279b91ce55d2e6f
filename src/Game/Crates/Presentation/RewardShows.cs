/*
 * Plays rewards as reveals, small dialogs, or money and badges that fly over the map.
 * RewardPresentation picks the entry method, and each hands the caller's done to whatever ends the
 * show, so that the caller can go on. Variants for the season pass wrap done in WithoutPass, which
 * hides the pass first and restores it before done runs. Quantities arrive as arguments and aren't
 * read from the item here.
 */
namespace Gildenrow;

/// <summary>The ways in which a reward appears.</summary>
static class RewardShows
{
    const float Pause = 1, PassFade = 0.15f;

    static ScreenManager screens => ScreenManager.instance;

    /// <summary>
    /// Takes only unlocks and avatars; anything else throws. A duplicate avatar also matches the
    /// plain avatar case, so its own case has to come first.
    /// </summary>
    public static void Reveal(CrateItemDataBase item, Action? done)
    {
        switch (item)
        {
            case CharacterCrateItemData character: screens.StartAbstractCharacterRevealSequence(character.characterData!, done); break;
            case RepeaterCrateItemData repeater: screens.StartAbstractCharacterRevealSequence(repeater.repeaterData!, done); break;
            case CostumeCrateItemData costume: screens.StartCostumeReveal(costume.costumeData!, done); break;
            case AvatarCrateItemData { IsDuplicate: true } avatar: screens.StartDuplicateAvatarReward(avatar, done); break;
            case AvatarCrateItemData avatar: screens.StartAvatarReveal(avatar.avatarData!, done); break;
            default: throw new ArgumentException($"{item.GetCrateContentType()} isn't revealed");
        }
    }

    /// <summary>
    /// The pause goes into the queue before the reveal is started. Without a current sequence
    /// service there is no pause, but the reveal is still started.
    /// </summary>
    public static void AfterPause(CrateItemDataBase item, Action? done)
    {
        SequenceService.current?.QueueSequence(SequenceService.WaitForSecondsSequence(Pause));
        Reveal(item, done);
    }

    /// <summary>Reveals the item now, ahead of everything that waits in the sequence queue.</summary>
    public static void AtOnce(CrateItemDataBase item, Action? done) => screens.PlayAtOnce(() => Reveal(item, done));

    /// <summary>
    /// A currency has to be wrapped in CurrencyData, because CardRewardDialog recognises money by
    /// that type when it picks the template and the name.
    /// </summary>
    public static void ShowCard(CrateItemDataBase item, double quantity, Action? done)
    {
        var data = item switch
        {
            CurrencyCrateItemData => new CurrencyData(item.GetCurrencyType()),
            CardCrateItemData cards => cards.asset!,
            _ => item.GetProgressData()!,
        };
        Show<CardRewardDialog>("CardRewardDialog", dialog => dialog.Initialize(data, quantity), done);
    }

    public static void ShowAvatar(AvatarCrateItemData avatar, Action? done)
    {
        if (avatar.IsDuplicate)
            Show<DuplicateAvatarDialog>("DuplicateAvatarDialog", dialog => dialog.Setup(avatar, false), done);
        else
            Show<NewAvatarDialog>("NewAvatarDialog", dialog => dialog.Setup(avatar.avatarData!, false), done);
    }

    /// <summary>
    /// The key names the dialog to open, while T is the type that fill receives to set it up before
    /// done is passed on.
    /// </summary>
    static void Show<T>(string key, Action<T> fill, Action? done) where T : DialogBase =>
        screens.ShowDialogThen(key, fill, done);

    public static void Fly(CrateItemDataBase item, double quantity, Action? done)
    {
        screens.AwaitLanding();
        if (item is CurrencyCrateItemData)
            FlyMoney(item.GetCurrencyType(), quantity, done);
        else
            FlyBadge(item, quantity, done);
    }

    /// <summary>
    /// The reward counts as granted already, so a negative offset holds the amount back while the
    /// loot flies: for 50 coins it is -50. It is cleared when the last item is collected, and only
    /// then does done run.
    /// </summary>
    static void FlyMoney(UserData.Currency currency, double quantity, Action? done)
    {
        var loot = CurrencyKind.Of(currency).loot();
        var service = UserDataService.instance;
        var heldBack = service.AddCurrencyOffset(currency, -quantity);
        LootExplosion.Explode(loot, quantity, new(0, 0, 0, "Products"), new(false, "", ""), new(true, heldBack), onAllItemsCollected: () =>
        {
            service.ClearCurrencyOffset(heldBack);
            done?.Invoke();
        });
    }

    /// <summary>
    /// Shards and cards have templates of their own. Without a template or a map screen nothing can
    /// fly, so done is called at once, else whoever waits for it would be stuck.
    /// </summary>
    static void FlyBadge(CrateItemDataBase item, double quantity, Action? done)
    {
        var settings = DataManager.instance.mapConfigurationData;
        var template = item is ShardCrateItemData ? settings.shardBreakpointTemplate : settings.cardBreakpointTemplate;
        if (template == null || screens.GetScreenFromScreenID(ScreenID.Map) is not { } map)
        {
            done?.Invoke();
            return;
        }
        var badge = Stage.Create<BreakpointItemReward>(template, map.sceneObject);
        badge.SetupFromEventReward(quantity, item);
        badge.onComplete += done;
    }

    /// <summary>The reveal would wait for a lesson, and the hidden pass for the reveal, so the lesson makes way.</summary>
    public static void RevealWithoutPass(CrateItemDataBase item, Action? done)
    {
        PlotPointDialog.PutOffLessons();
        // The argument is evaluated before the call, so the pass is already hidden when the reveal
        // begins.
        Reveal(item, WithoutPass(done));
    }

    /// <summary>Hides the season pass's dialog and button; the returned action shows them again and calls `done`.</summary>
    static Action WithoutPass(Action? done)
    {
        // Both are looked up once, so the returned action restores the same objects that were
        // hidden here. Either may be missing.
        var (button, dialog) = (SeasonPassButton.buttonObject, screens.GetDialog<SeasonPassDialog>());
        button?.SetActive(false);
        dialog?.StepAside();
        return () =>
        {
            // The show takes time, and the button or dialog may have been destroyed meanwhile, so
            // each is checked again before it is touched.
            if (button.Exists())
                button.SetActive(true);
            if (dialog.Exists())
                dialog.StepBack();
            done?.Invoke();
        };
    }

    /// <summary>Flies over the street while the pass is hidden. Whoever goes on claiming doesn't press the street meanwhile.</summary>
    public static void FlyWithoutPass(CrateItemDataBase item, double quantity, Action? done)
    {
        // Without an open pass dialog there is no shield, and the reward simply flies. The shield
        // is a stretched image beside the dialog, under the same parent.
        var dialog = screens.GetDialog<SeasonPassDialog>()?.sceneObject;
        var shield = dialog == null ? null : new SceneObject("shield", dialog.parent);
        shield?.placement.Stretch();
        shield?.Add<Image>();
        // At the end WithoutPass brings button and dialog back first; then this callback removes
        // the shield, fades the dialog in and calls done.
        Fly(item, quantity, WithoutPass(() =>
        {
            shield?.Destroy();
            if (dialog.Exists())
                Tween.FadeIn(dialog, PassFade);
            done?.Invoke();
        }));
    }
}
