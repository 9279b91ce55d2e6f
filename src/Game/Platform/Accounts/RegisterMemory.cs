using System.Security.Cryptography;

namespace Gildenrow;

/// <summary>What the town register keeps on this device. Codes are enciphered under the installation's id, which nobody is shown.</summary>
static class RegisterMemory
{
    const string SignedIn = "register_account", Last = "register_last_account", Code = "register_code_", Unreported = "register_unreported";

    /// <summary>The account's id; empty while signed out.</summary>
    public static string signedIn => Preferences.GetText(SignedIn);

    /// <summary>The code of the account that the street is linked to, since no other account can take it; else the last one used.</summary>
    public static string? rememberedCode => CodeOf(GenericStore.instance.gameServicesID) ?? CodeOf(Preferences.GetText(Last));

    /// <summary>Achievements of the signed-in account that the server doesn't have yet.</summary>
    public static string[] unreported
    {
        get => Preferences.GetText(Unreported).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.SetText(Unreported, string.Join(' ', value));
    }

    public static void SignIn(string account, string code)
    {
        Preferences.SetText(Code + account, StringCipher.Encrypt(code, Installation.id));
        Preferences.SetText(Last, account);
        Preferences.SetText(SignedIn, account);
    }

    public static void SignOut()
    {
        Preferences.Delete(SignedIn);
        Preferences.Delete(Unreported);
    }

    public static string? CodeOf(string account)
    {
        try
        {
            return Preferences.GetText(Code + account) is { Length: > 0 } kept ? StringCipher.Decrypt(kept, Installation.id) : null;
        }
        catch (Exception unfit) when (unfit is CryptographicException or FormatException)
        {
            Log.Warning("The code of an account can't be read any more.");
            return null;
        }
    }
}
