/*
 * Pays out Liquor, with all behaviour left to the currency base class.
 */
namespace Gildenrow;

public class SoftCurrencyCrateItemData() : CurrencyCrateItemData(UserData.Currency.Liquor);
