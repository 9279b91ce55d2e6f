namespace Gildenrow;

public sealed class PromoPurchaseFulfillmentService : PlainService, IPurchaseFulfillmentHandler;
