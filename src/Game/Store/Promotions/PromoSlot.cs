/*
 * Declares a component that adds no members of its own.
 */
namespace Gildenrow;

public sealed class PromoSlot : Component;
