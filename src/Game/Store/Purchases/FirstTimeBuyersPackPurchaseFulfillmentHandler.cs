namespace Gildenrow;

public sealed class FirstTimeBuyersPackPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;
