/*
 * Gives items from a credit: characters, repeaters, costumes, cards, shards, avatars and goals.
 * Initialize reads from JSON what to give, isValid tells whether it can be given now, and Give
 * hands it over. ShardCredit may hold a CardCredit and then passes validity, giving, icon and text
 * on to it. Give for cards and shards relies on isValid having been asked first, while the other
 * types test again and return early.
 */
namespace Gildenrow;

/// <summary>A character, a repeater or a costume that the player doesn't own yet.</summary>
public sealed class OwnedCredit(UpgradeableType type, UserData.Content content) : Credit
{
    IProgressData? _data;

    public override int priority => 5;
    public override bool isValid => _data != null && IsCurrent(content) && !isOwned;

    /// <summary>
    /// True also when the content has no progress, or when the data is null or neither costume nor
    /// character. Such a credit is therefore invalid, and Give leaves without adding anything.
    /// </summary>
    bool isOwned => ProgressOf(content) is not { } progress || _data switch
    {
        CostumeData costume => progress.HasUnlockedCostume(costume),
        AbstractCharacterData character => progress.HasUnlockedAbstractCharacter(character),
        _ => true,
    };

    public override void Initialize(JsonData jsonData) =>
        _data = DataManager.instance.GetDataFromDataName<IProgressData>(type, (string)jsonData, UserDataService.instance.contentMode);

    public override void Give(UserData userData)
    {
        if (isOwned)
            return;

        // By now isOwned has ruled out null and unknown data, so costumes are what the last arm
        // expects. Another subclass of AbstractCharacterData would need its own arm above it, or
        // the cast throws.
        IUpgradeable owned = _data switch
        {
            CharacterData character => new Character(character),
            RepeaterData repeater => new Repeater(repeater),
            _ => new Costume((CostumeData)_data!),
        };
        userData.AddUpgradeable(owned, false, "Credit", source, ProgressOf(content));
    }

    public override Sprite? GetCreditIcon() => _data is AbstractCharacterData character ? character.defaultHeadSprite : _data?.GetDisplayIcon();

    public override string GetCreditText() => _data switch
    {
        RepeaterData repeater => texts.creditDialogRepeater.FormatLocalized(repeater.displayName),
        CostumeData => texts.creditDialogCostume.FormatLocalized(_data.GetDisplayName()),
        _ => texts.creditDialogCharacter.FormatLocalized(_data?.GetDisplayName() ?? ""),
    };
}

/// <summary>Cards of something that the player owns.</summary>
public sealed class CardCredit(UserData.Content content) : Credit
{
    string _cardType = "";
    int _amount;

    public override int priority => 6;
    /// <summary>
    /// The cards need something in the content's progress to belong to, so a card type that finds
    /// nothing there refuses the credit.
    /// </summary>
    public override bool isValid => _amount > 0 && IsCurrent(content) && GetUpgradeable() != null;

    public override void Initialize(JsonData jsonData) => Initialize((string)jsonData["card"], (int)jsonData["amount"]);

    /// <summary>
    /// Lets ShardCredit fill in cards that it worked out itself, with no JSON to read.
    /// </summary>
    public void Initialize(string cardType, int amount) => (_cardType, _amount) = (cardType, amount);

    /// <summary>
    /// The empty card type is the state before Initialize; it finds nothing without a lookup.
    /// </summary>
    IUpgradeable? GetUpgradeable() => _cardType.Length == 0 ? null : ProgressOf(content)?.GetUpgradeableFromCardType(_cardType);

    /// <summary>
    /// Ask isValid first: the null checks are waived here, so a missing progress or upgradeable
    /// throws.
    /// </summary>
    public override void Give(UserData userData) =>
        ProgressOf(content)!.cards.AddCards(GetUpgradeable()!.GetDataAsset()!, _amount, true, "Credit", source, forceContentType: content);

    public override Sprite? GetCreditIcon() => GetUpgradeable()?.GetCardSprite();

    public override string GetCreditText() =>
        texts.creditDialogCardAmount.FormatLocalized(GetUpgradeable()?.GetDisplayName() ?? "", AmountText(_amount));
}

/// <summary>Shards; once the player has won the character over, they come as cards of that character.</summary>
public sealed class ShardCredit : Credit
{
    string _shardType = "";
    int _amount;
    /// <summary>
    /// Null can mean that nobody has asked yet or that no fallback was possible. In both cases the
    /// next use of the property tries again; a credit once made is kept.
    /// </summary>
    CardCredit? _fallback;

    static ShardService shards => ServiceLocator.instance.GetService<ShardService>()!;

    public override int priority => 6;
    /// <summary>
    /// An existing fallback decides alone. With a fallback of 0 cards the credit is invalid even if
    /// the shard amount is 10; without one, the amount and the shard type are tested.
    /// </summary>
    public override bool isValid => fallback?.isValid ?? (_amount > 0 && _shardType.Length > 0 && shards.GetShardData(_shardType) != null);
    public bool useFallbackCardCredit => fallback != null;

    public override void Initialize(JsonData jsonData)
    {
        // A null or empty shard name leaves both fields at their defaults, so the credit stays
        // invalid and the amount isn't read.
        if ((string)jsonData["shard"] is { Length: > 0 } shardType)
            (_shardType, _amount) = (shardType, (int)jsonData["amount"]);
    }

    public override void Give(UserData userData)
    {
        // If nobody asked for the fallback before, it is worked out here, so the current user's
        // progress at this moment chooses between cards and shards.
        if (fallback != null)
            fallback.Give(userData);
        else
            userData.shardCurrencies.AddShards(shards.GetShardData(_shardType)!, _amount, true, "Credit", source);
    }

    public override Sprite? GetCreditIcon() => fallback != null ? fallback.GetCreditIcon() : shards.GetShard(_shardType)?.GetDisplayIcon();

    public override string GetCreditText() => fallback?.GetCreditText()
        ?? texts.creditDialogShardAmount.FormatLocalized(shards.GetShard(_shardType)?.GetDisplayName() ?? "", AmountText(_amount));

    // Once made it stays: giving the cards must not turn the row in the dialog back into shards.
    CardCredit? fallback => _fallback ??= TryCreateFallbackCardCredit();

    /// <summary>
    /// Null means that the shards themselves are to be given: the type is empty or unknown, the
    /// current user can still take the shards, or the shard unlocks no character.
    /// </summary>
    CardCredit? TryCreateFallbackCardCredit()
    {
        if (_shardType.Length == 0 || shards.GetShardData(_shardType) is not { } shard || shard.CanGiveShard(UserData.current!.currentUserDataProgress))
            return null;
        // The pattern also fails when the shard is of the right kind but its character is null, so
        // that case is logged as well.
        if (shard is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: { } character })
        {
            Debug.LogException(new NotImplementedException($"Credit Fallback for type {shard.GetType().Name} not implemented"));
            return null;
        }

        var generator = DataManager.instance.coreConfigurationData.leaderboardCrateItemFallbackGenerator!;
        // The cards go to the permanent content, so the credit is valid only if the character is
        // found in that progress.
        var credit = new CardCredit(UserData.Content.Permanent);
        // The cast cuts a fraction off: a result of 7.9 gives 7 cards, and 0.5 gives 0, which
        // makes the card credit invalid.
        credit.Initialize(character.GetLegacyCardType(), (int)generator.GetAbstractCharacterUnlockShardFallbackAmount(_amount));
        return credit;
    }
}

/// <summary>A picture for the player's profile.</summary>
public sealed class AvatarCredit : Credit
{
    string _avatarId = "";

    // Looked up late: gifts come with the player's save, before the catalogue.
    public AvatarData? GetAvatarData => AvatarService.instance.GetAvatarForReward(_avatarId);

    public override int priority => 3;
    public override bool isValid => GetAvatarData != null;

    /// <summary>
    /// Keeps just the id, so isValid can turn from false to true later, when the catalogue knows
    /// the avatar.
    /// </summary>
    public override void Initialize(JsonData jsonData) => _avatarId = jsonData.ToString();

    public override void Give(UserData userData)
    {
        if (GetAvatarData is not { } avatar)
            return;

        var reward = new Reward(RewardType.Avatar, CardType.None, UserData.Content.Permanent, avatar.avatarId, avatar.displayName, 1);
        // Going through a crate item lets the avatar be handed out and presented as a crate would
        // do it. If the generator returns null, both steps are skipped.
        var item = new CrateItemGenerator().GenerateItem(reward);
        item?.RewardPlayer(1, "Credit", source);
        item?.GetEventRewardPresentation()?.Play(null);
    }

    public override Sprite? GetCreditIcon() => GetAvatarData?.GetDisplayIcon();

    public override string GetCreditText() => texts.creditDialogAvatar.FormatLocalized(GetAvatarData?.displayName ?? "");
}

/// <summary>A goal that counts as done.</summary>
public sealed class GoalCredit(UserData.Content content) : Credit
{
    GoalType _goalType = GoalType.None;
    int _level = -1;

    public override int priority => 4;

    /// <summary>
    /// The type and level tests come before the service call, so a credit that was not filled in is
    /// refused without asking for a goal.
    /// </summary>
    public override bool isValid => IsCurrent(content) && _goalType != GoalType.None && _level >= 0
        && !UserDataService.instance.RetrieveValueFromContent(content, () => GoalService.instance.IsGoalCompleted(_goalType, _level));

    public override void Initialize(JsonData jsonData)
    {
        _goalType = Enum.TryParse<GoalType>((string)jsonData["type"], out var goalType) ? goalType : GoalType.None;
        _level = jsonData.ContainsKey("level") ? (int)jsonData["level"] : -1;
    }

    public override void Give(UserData userData)
    {
        if (!IsCurrent(content))
            return;

        UserDataService.instance.RetrieveValueFromContent(content, () =>
        {
            var goal = SeasonService.instance.GetGoalTargetData(_goalType, _level);
            // Without the null test, a lane that tracks no goal would match a goal that was not
            // found, and the wrong lane would be completed.
            ProgressOf(content)!.goalStates.FirstOrDefault(lane => goal != null && lane.GetTrackedGoal() == goal)?.CompleteViaCredit();
            // The lambda has to return something for RetrieveValueFromContent; the value is not
            // used here.
            return goal;
        });
        ScreenManager.instance.GetMapScreen()?.goalDisplay?.UpdateHud();
    }

    public override Sprite? GetCreditIcon() => UserDataService.instance.RetrieveValueFromContent(content, () =>
        GoalService.instance.GetGoalFromGoalTargetData(SeasonService.instance.GetGoalTargetData(_goalType, _level))?.GetGoalIcon());

    public override string GetCreditText() => texts.creditDialogGoalText.FormatLocalized(_goalType.ToString());
}
