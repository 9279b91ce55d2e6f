namespace Gildenrow;

public sealed class SeasonPassPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;
