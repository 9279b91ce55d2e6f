/*
 * Tells what a purchase was ordered as. StoreService stores it by name and OpenPurchase by number,
 * so renaming or reordering values misreads saved orders.
 */
namespace Gildenrow;

public enum GameProductType { None, DazeVodaz, Promo, FirstTimeBuyerPack, GlobalPromo, Subscription, SeasonPass }
