namespace Gildenrow;

/// <summary>How far an account's deletion is, kept by name on the device. STATUS_UNKNOWN is a usable account.</summary>
public enum AccountDeletionStatus { UNDEFINED, STATUS_UNKNOWN, STATUS_IN_PROGRESS, STATUS_DONE, STATUS_ERROR }
