/*
 * Turns perks into rows for display, each with a formatted value for now and, if the next level
 * improves on it, a second one. The Of overloads choose a source and two levels, read the value at
 * both and build the row; for multipliers, Compare decides whether the second is shown. Passing
 * the same level twice therefore hides it. Of(BusinessData) gathers rows from characters and their
 * wardrobes and marks each with its source. The sequences are lazy, so levels and settings may be
 * read only while the caller enumerates.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One perk of a character or costume: its value now, and at the next level if that is higher.</summary>
public sealed record PerkGain(UpgradePerkType type, string now, string? next, Sprite? influence = null) : IPageable
{
    /// <summary>
    /// Follows from the perk type unless the creator sets another; repeater rows and For do so.
    /// </summary>
    public Sprite? icon { get; init; } = PerkIcon.Of(type);

    // The perk's source, for lists that show it.
    public Sprite? sourceIcon { get; init; }
    public string sourceName { get; init; } = "";
    public bool isCostume { get; init; }

    /// <summary>
    /// The order here is the order of the rows.
    /// </summary>
    static readonly UpgradePerkType[] CharacterTypes = [UpgradePerkType.Payout,
        UpgradePerkType.TimerReduction, UpgradePerkType.Discount, UpgradePerkType.TapPower];
    /// <summary>
    /// The perks that can reach a business; costume bonuses other than tap power are also limited
    /// to these two.
    /// </summary>
    static readonly UpgradePerkType[] BusinessTypes = [UpgradePerkType.Payout, UpgradePerkType.TimerReduction];

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    /// <summary>As a reward for that street shows it: each pays out in a currency of its own.</summary>
    public PerkGain For(UserData.Content content) => type != UpgradePerkType.Payout ? this
        : this with { icon = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Cash, content) };

    /// <summary>
    /// Compares the numbers, not the texts: 1.5 against 2 shows both, while 2 against 2 leaves next
    /// null.
    /// </summary>
    static PerkGain Compare(UpgradePerkType type, double now, double next, Sprite? influence) =>
        new(type, Write(now), next > now ? Write(next) : null, influence);

    static string Write(double multiplier) => "x" + FormattingUtilities.GetFormattedMultiplier(multiplier);

    /// <summary>A character's perks at its level; for a locked one, at level 1.</summary>
    public static IEnumerable<PerkGain> Of(AbstractCharacterData person, bool isNextShown = true)
    {
        // A locked character at level 0 gives level 1 and next 1, so it shows no improvement. One
        // at level 3 gives 3 and 4, or 3 and 3 if isNextShown is false.
        var level = Math.Max(1, person.level);
        var next = isNextShown && person.level > 0 ? level + 1 : level;
        return Of(person, level, next);
    }

    /// <summary>A character's perks at level 1, whatever its present level.</summary>
    public static IEnumerable<PerkGain> AtFirstLevel(AbstractCharacterData person) => Of(person, 1, 1);

    /// <summary>
    /// Whoever isn't a repeater must be a CharacterData, or the cast throws.
    /// </summary>
    static IEnumerable<PerkGain> Of(AbstractCharacterData person, int level, int next) =>
        person is RepeaterData repeater ? OfRepeater(repeater, level, next)
        : OfCharacter((CharacterData)person, level, next, CharacterTypes);

    static IEnumerable<PerkGain> OfCharacter(CharacterData person, int level, int next, UpgradePerkType[] types)
    {
        var influence = settings.GetInfluenceIcon(person.businessInfluence, person.upgradeBusinessData);
        // A multiplier of 1 changes nothing, so a type is left out if it is at most 1 at both
        // levels. One that only starts at the next level is kept, and shows what the upgrade would
        // bring.
        return from type in types
               let gain = (now: person.GetUpgradePerkMultiplier(type, level), later: person.GetUpgradePerkMultiplier(type, next))
               where gain.now > 1 || gain.later > 1
               select Compare(type, gain.now, gain.later, influence);
    }

    static IEnumerable<PerkGain> OfRepeater(RepeaterData repeater, int level, int next)
    {
        var (reward, later) = (RepeaterUtilities.GetRepeaterReward(repeater, level), RepeaterUtilities.GetRepeaterReward(repeater, next));
        // A reward of another type counts as better whatever its quantity; within one type the
        // highest possible quantity decides. If either reward is null, no next value is shown.
        var isBetter = later != null && reward != null
            && (later.GetType() != reward.GetType() || later.GetMaxRewardQuantity() > reward.GetMaxRewardQuantity());
        yield return new(UpgradePerkType.Reward, Quantity(reward), isBetter ? Quantity(later) : null)
        {
            icon = RepeaterUtilities.GetRepeaterRewardIcon(repeater, level, UserDataService.instance.contentMode),
        };

        // Here less is better, so the comparison runs the other way from Compare: 60 minutes
        // against 50 shows both, 60 against 60 only the first.
        var (time, shorter) =
            (RepeaterUtilities.GetRepeaterTotalTime(repeater, level), RepeaterUtilities.GetRepeaterTotalTime(repeater, next));
        yield return new(UpgradePerkType.TimerReduction, Write(time), shorter < time ? Write(shorter) : null)
        {
            icon = settings.artConfigurationData.timerRepeaterIcon,
        };
    }

    static string Write(TimeSpan time) => FormattingUtilities.GetShortFormattedFriendlyTimeWithMinutes(time);

    // Shows the range instead of rolling: a roll would use up the seeded random numbers.
    static string Quantity(CrateItemDataBase? reward)
    {
        // A range of 3 to 5 becomes "3–5", a fixed 4 becomes "x4", and a missing reward counts as
        // 0 and becomes "x0".
        var (least, most) = (reward?.GetMinRewardQuantity() ?? 0, reward?.GetMaxRewardQuantity() ?? 0);
        return least < most ? $"{Short(least)}–{Short(most)}" : "x" + Short(most);
    }

    /// <summary>
    /// Quantities below 1000 are written as whole numbers in the same way under every system
    /// language; larger ones go to the shared formatter.
    /// </summary>
    static string Short(double quantity) => quantity < 1000
        ? quantity.ToString("0", CultureInfo.InvariantCulture)
        : FormattingUtilities.GetFormattedNumber(quantity);

    /// <summary>What a costume brings between two of its levels. With a business, only what reaches that one.</summary>
    public static IEnumerable<PerkGain> Of(CostumeData costume, int level, int next, BusinessData? business = null)
    {
        foreach (var bonus in costume.bonuses)
        {
            // Each bonus is summed on its own and gives its own rows, so two bonuses of the same
            // type aren't added together.
            var (now, later) = (Sum(bonus, level), Sum(bonus, next));
            // Tap power belongs to no business, so this row appears only when none is asked for.
            if (business == null && bonus.businessInfluence == BusinessInfluence.TapPower)
            {
                yield return Compare(UpgradePerkType.TapPower, now.tapPowerMultiplier, later.tapPowerMultiplier, null);
                continue;
            }
            // With a business, bonuses for all businesses pass, and others only if they name that
            // one. Without a business nothing is skipped here.
            if (business != null && bonus.businessInfluence != BusinessInfluence.All && bonus.upgradeBusinessData != business)
                continue;
            // One level with the perk is enough, so a perk that begins at the next level already
            // has a row.
            foreach (var type in BusinessTypes)
                if (now.HasUpgradePerk(type) || later.HasUpgradePerk(type))
                    yield return Compare(type, now.GetMultiplier(type), later.GetMultiplier(type),
                        settings.GetInfluenceIcon(bonus.businessInfluence, bonus.upgradeBusinessData));
        }
    }

    /// <summary>
    /// Level 2 combines the first two entries of the bonus. Past the end of the list Take returns
    /// what there is: with three entries, levels 3 and 4 give the same sum, and Compare then shows
    /// no next value.
    /// </summary>
    static UpgradePerk Sum(CostumeBonusData bonus, int level) =>
        UpgradePerkUtilities.CombineAdditivePerks(bonus.GetPerksUpToUpgradeLevel(level), startAt1x: true);

    /// <summary>What a business has from everybody who helps it, and what its next renovation makes of that.</summary>
    public static IEnumerable<PerkGain> Of(Business business)
    {
        // Both rows are given even if the multipliers are 1; only the next value depends on an
        // improvement.
        var next = business.GetUpgradeLevel() + 1;
        yield return Compare(UpgradePerkType.Payout, business.payoutMultiplier, business.GetPayoutMultiplier(next), null);
        yield return Compare(UpgradePerkType.TimerReduction,
            business.timerReductionMultiplier, business.GetTimerReductionMultiplier(next), null);
    }

    /// <summary>All perks of characters and costumes that apply to a business.</summary>
    public static IEnumerable<PerkGain> Of(BusinessData business)
    {
        // Needs a current user with a character list. OfType passes over whoever has no
        // CharacterData.
        foreach (var person in UserData.current!.characters!.Select(character => character.characterData).OfType<CharacterData>())
        {
            // The && binds first: either the character affects all businesses, or it affects one
            // and that is this one.
            if (person.affectAllBusinesses || person.businessInfluence == BusinessInfluence.One && person.upgradeBusinessData == business)
                foreach (var gain in OfCharacter(person, person.level, person.level + 1, BusinessTypes))
                    yield return gain with { sourceIcon = person.defaultHeadSprite, sourceName = person.GetDisplayName() };
            // The head replaces the costume icon that OfWardrobe set, but sourceName stays the
            // costume's, so a row shows who wears it and what it is called.
            foreach (var gain in OfWardrobe(person, business))
                yield return gain with { sourceIcon = person.defaultHeadSprite, isCostume = true };
        }
    }

    /// <summary>The perks of all owned costumes of a character, worn or not.</summary>
    public static IEnumerable<PerkGain> OfWardrobe(AbstractCharacterData person, BusinessData? business = null) =>
        from costume in person.allCostumeData
        where costume.HasBonuses()
        let owned = UserData.current!.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, costume)
        where owned != null
        from gain in Of(costume, owned.level, owned.level + 1, business)
        select gain with { sourceIcon = settings.costumeIconLarge.asset, sourceName = costume.GetDisplayName() };
}
