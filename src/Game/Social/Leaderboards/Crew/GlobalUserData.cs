namespace Gildenrow;

/// <summary>The local player's name as the server knows it.</summary>
public struct GlobalUserData(string? username)
{
    [Serialised] string? _username = username;

    public readonly string? username => _username;
}
