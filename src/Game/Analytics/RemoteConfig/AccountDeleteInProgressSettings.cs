namespace Gildenrow;

public sealed class AccountDeleteInProgressSettings : AccountDeleteBaseSettings;
