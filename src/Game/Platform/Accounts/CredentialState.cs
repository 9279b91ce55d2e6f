namespace Gildenrow;

/// <summary>What the second sign-in service says of a user's credential.</summary>
public enum CredentialState { Revoked, Authorized, NotFound, Transferred }
