/*
 * Tells listeners how a sign-in stands; TownRegister sends Authenticated without an error.
 */
namespace Gildenrow;

public enum SignInStatus { NotAvailable, Authenticating, Authenticated }
