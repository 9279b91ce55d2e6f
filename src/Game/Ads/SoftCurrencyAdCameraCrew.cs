/*
 * An empty component that adds no behaviour to Component.
 */
namespace Gildenrow;

public sealed class SoftCurrencyAdCameraCrew : Component;
