namespace Gildenrow.Server;

/// <param name="user">A uid, or the id of a device from before its save had loaded.</param>
/// <param name="action">The name of an action; empty for other events.</param>
/// <param name="twin">How many records of its batch had the same signature before it.</param>
/// <param name="content">A line of JSON.</param>
sealed record EventRecord(string user, string name, string action, string signature, int twin, string content);
