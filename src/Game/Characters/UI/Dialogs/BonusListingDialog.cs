/*
 * Shows a header for a business or a character and below it a paged list of perk gains. Setup
 * picks the header by the type of the upgradeable, builds the paginator and draws its current
 * page. The page buttons go through Turn, which redraws only when the paginator has moved.
 * UpdatePagedDisplay needs the paginator, so Setup calls it last.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Lists, page by page, all bonuses of a business or of a character's costumes.</summary>
public sealed class BonusListingDialog : DialogBase
{
    // Includes the gap below the row.
    const float RowHeight = 100;

    Text _titleText = null!, _cashPerSecLabel = null!, _cashPerSecText = null!, _payoutText = null!, _durationText = null!;
    SceneObject _headerBusiness = null!, _headerCharacter = null!, _headerCharacterPerksContainer = null!, _bonusContainer = null!, _pages = null!;
    Image _icon = null!;
    Template _headerCharacterPerkTemplate = null!, _bonusTemplate = null!;
    Button _nextPageButton = null!, _previousPageButton = null!;
    Box _background = null!, _nextPageFace = null!, _previousPageFace = null!;
    int _numBonusesPerPage = 9;
    bool _allowPartialPages = true;

    Paginator? _bonusPaginator;

    public void Setup(IUpgradeable upgradeable, UserData.Content contentMode)
    {
        // An upgradeable of neither type leaves both null: both headers are hidden and the list
        // stays empty.
        var (business, person) = (upgradeable as Business, upgradeable as Character);
        _headerBusiness.SetActive(business != null);
        _headerCharacter.SetActive(person != null);
        if (business != null)
            ShowBusiness(business);
        if (person != null)
            ShowCharacter(person.characterData!, contentMode);
        _bonusPaginator = new Paginator(_numBonusesPerPage, _allowPartialPages,
            business != null ? PerkGain.Of(business.businessData!) : person != null ? PerkGain.OfWardrobe(person.characterData!) : []);
        // A total of 4 with 9 per page makes the list 400 high, a total of 20 makes it 900. The
        // height is set once from the total, so a shorter last page doesn't shrink the dialog.
        _bonusContainer.placement.SetHeight(Math.Min(_bonusPaginator.total, _numBonusesPerPage) * RowHeight);
        UpdatePagedDisplay();
    }

    void ShowBusiness(Business business)
    {
        var texts = UILocalizationSettings.main;
        var (payout, duration) = (business.GetCurrentPayout(), business.GetTimerDuration());
        _titleText.text = business.GetDisplayName() ?? "";
        _icon.sprite = DataManager.instance.GetSkin(business.businessData!)?.iconSprite;
        _cashPerSecLabel.text = texts.allStatsCashPerSec;
        // A payout of 120 every 60 seconds gives 2 per second. With a duration of zero the payout
        // itself is shown, which avoids the division. A business not built or without auto collect
        // has no steady income and shows the not-applicable text.
        _cashPerSecText.text = business is { isBuilt: true, hasAutoCollect: true }
            ? Write(duration > 0 ? payout / duration : payout)
            : texts.notApplicable;
        _payoutText.text = Write(payout);
        // From a minute up the time is written in words by the formatter; below that, 12.5 becomes
        // "12.50s".
        _durationText.text = duration >= 60
            ? FormattingUtilities.GetFormattedFriendlyTimeWithSpaces(TimeSpan.FromSeconds(duration))
            : duration.ToString("0.00", CultureInfo.InvariantCulture) + "s";
    }

    static string Write(double amount) => FormattingUtilities.GetFormattedNumber(amount, isUserValue: false);

    void ShowCharacter(CharacterData person, UserData.Content contentMode)
    {
        RarityStyle.ShowPanel(_background, person, person.rarity, contentMode);
        _titleText.text = UILocalizationSettings.main.allStatsTitle;
        _icon.sprite = DataManager.instance.coreConfigurationData.artConfigurationData.GetCharacterInfluenceIcon(person, contentMode);
        PerkItem.Fill(_headerCharacterPerksContainer, _headerCharacterPerkTemplate, PerkGain.Of(person));
    }

    void UpdatePagedDisplay()
    {
        PerkItem.Fill(_bonusContainer, _bonusTemplate, _bonusPaginator!.GetCurrent().Cast<PerkGain>());
        SetPressable(_nextPageButton, _nextPageFace, _bonusPaginator.HasNextPage());
        SetPressable(_previousPageButton, _previousPageFace, _bonusPaginator.HasPreviousPage());
        // Reads what the two calls above have just set, so it must come after them. When neither
        // button can be pressed, the paging controls vanish altogether.
        _pages.SetActive(_nextPageButton.interactable || _previousPageButton.interactable);
    }

    /// <summary>
    /// Sets state and look together, so that a button that can't be pressed is also grey.
    /// </summary>
    static void SetPressable(Button button, Box face, bool isPressable)
    {
        button.interactable = isPressable;
        face.style = isPressable ? "button-round-steel" : "button-round-grey";
    }

    public void HandleNextPageButtonPress() => Turn(_bonusPaginator?.TryNextPage());
    public void HandlePreviousPageButtonPress() => Turn(_bonusPaginator?.TryPreviousPage());

    /// <summary>
    /// Null means that Setup hasn't made a paginator yet, false that there is no page in that
    /// direction; in both cases there is no sound and no redraw.
    /// </summary>
    void Turn(bool? hasTurned)
    {
        if (hasTurned != true)
            return;
        UISounds.Play(sounds => sounds.redArrow);
        UpdatePagedDisplay();
    }
}
