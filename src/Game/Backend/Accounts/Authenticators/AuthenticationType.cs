namespace Gildenrow;

/// <summary>The kinds of sign-in. The device remembers the last one by this name, in small letters.</summary>
public enum AuthenticationType { Apple, Gameservices, Playservices, Unknown }
