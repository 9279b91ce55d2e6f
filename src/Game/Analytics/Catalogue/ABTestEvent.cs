/*
 * Names an A/B test and the player's group in it.
 */
namespace Gildenrow;

public sealed class ABTestEvent(string? testName, string? groupName)
    : ZRWVantryEvent("abTest", Texts(("testName", testName), ("groupName", groupName)));
