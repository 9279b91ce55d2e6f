/*
 * Adds nothing to PlainService but its own type, by which StoreService looks it up.
 */
namespace Gildenrow;

public sealed class DynamicPricingService : PlainService;
