namespace Gildenrow;

/// <summary>The texts shown while an account is being deleted: a header and a message, nothing of its own.</summary>
public sealed class AccountDeleteInProgressSettings : AccountDeleteBaseSettings;
