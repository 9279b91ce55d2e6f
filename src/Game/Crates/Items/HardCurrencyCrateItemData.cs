/*
 * Fixes the currency to DazeVodaz and leaves the rest to CurrencyCrateItemData.
 */
namespace Gildenrow;

public class HardCurrencyCrateItemData() : CurrencyCrateItemData(UserData.Currency.DazeVodaz);
