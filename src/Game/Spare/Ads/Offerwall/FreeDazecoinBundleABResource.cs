/*
 * Carries the answer whether to show a bundle, fixed at creation.
 */
namespace Gildenrow;

public sealed class FreeDazecoinBundleABResource : ABResource
{
    public bool showFreeDazecoinBundle { get; init; }
}
