/*
 * Adds cards for an upgradeable that is looked up by card type in the permanent or the event
 * progress. Initialize sets type and amount, isValid checks them, and only then may Give run.
 */
namespace Gildenrow;

/// <summary>Cards of something that the player owns.</summary>
public sealed class CardCredit(UserData.Content content) : Credit
{
    string _cardType = "";
    int _amount;

    public override int priority => 6;
    public override bool isValid => _amount > 0 && IsCurrent(content) && GetUpgradeable() != null;

    public override void Initialize(JsonData jsonData) => Initialize((string)jsonData["card"], (int)jsonData["amount"]);

    public void Initialize(string cardType, int amount) => (_cardType, _amount) = (cardType, amount);

    IUpgradeable? GetUpgradeable() => _cardType.Length == 0 ? null : ProgressOf(content)?.GetUpgradeableFromCardType(_cardType);

    /// <summary>
    /// Both lookups are taken as found: unless isValid was true just before, a missing progress or
    /// upgradeable throws here.
    /// </summary>
    public override void Give(UserData userData) =>
        ProgressOf(content)!.cards.AddCards(GetUpgradeable()!.GetDataAsset()!, _amount, true, "Credit", source, forceContentType: content);

    public override Sprite? GetCreditIcon() => GetUpgradeable()?.GetCardSprite();

    public override string GetCreditText() =>
        texts.creditDialogCardAmount.FormatLocalized(GetUpgradeable()?.GetDisplayName() ?? "", AmountText(_amount));
}
