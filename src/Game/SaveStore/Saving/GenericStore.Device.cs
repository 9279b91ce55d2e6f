/*
 * Keeps a few values about the player and the last save on this device, outside the saved tree.
 * Most are numbers and texts in Preferences, reached through the main thread and written out at
 * once. The session lives in a file of its own and is cached after the first read. The properties
 * convert between these stored forms and the types that callers see.
 */
using System.IO;

namespace Gildenrow;

// What this device knows of the player's identity. It isn't part of the save.
public sealed partial class GenericStore
{
    /// <summary>
    /// Stored as its number, 0 or 1, so the order of the names must stay.
    /// </summary>
    public enum UserBanInfo { UnBanned, Banned }

    SerializedFile<SessionInfo>? _serializedSessionInfoFile;
    SessionInfo? _sessionInfo;

    /// <summary>The player's id on the server.</summary>
    public string uid { get => ReadText("uid"); set => WriteText("uid", value); }

    public string previousUID { get => ReadText("previous_uid"); set => WriteText("previous_uid", value); }

    public UserBanInfo userbanned
    {
        get => (UserBanInfo)ThreadUtility.RunOnMainThread(() => Preferences.GetNumber("user_banned"));
        set => WriteNumber("user_banned", (int)value);
    }

    public bool loadDataUsingGameServiceID
    {
        get => ThreadUtility.RunOnMainThread(() => Preferences.GetNumber("load_using_game_service_id")) != 0;
        set => WriteNumber("load_using_game_service_id", value ? 1 : 0);
    }

    /// <summary>Whether the player still has to choose between two streets, also when the game was closed at that question.</summary>
    static bool isChoiceOpen
    {
        get => ThreadUtility.RunOnMainThread(() => Preferences.GetNumber("is_choice_open")) != 0;
        set => WriteNumber("is_choice_open", value ? 1 : 0);
    }

    /// <summary>The time of the newest local save, which the server compares with that of its copy.</summary>
    public string localDataLastSavedTime { get => ReadText("last_saved_time"); set => WriteText("last_saved_time", value); }

    public int dataVersion
    {
        get => ThreadUtility.RunOnMainThread(() => Preferences.GetNumber("data_version"));
        set => WriteNumber("data_version", value);
    }

    public string gameServicesID
    {
        get
        {
            var stored = ReadText("game_services_id");
            // Nothing stored means no id, so decryption isn't tried and no error is logged.
            if (stored.Length == 0)
                return "";
            try
            {
                return StringCipher.Decrypt(stored, PlayerID.GetPlayerID());
            }
            catch (Exception exception)
            {
                // An id that the present PlayerID can't decrypt reads as empty, like one that was
                // never stored.
                Log.Error(Tag + "Issue decrypting gameServicesID using PlayerID");
                Log.Exception(exception);
                return "";
            }
        }
        // Null and empty are stored as plain empty text, which the getter recognises by its
        // length.
        set => WriteText("game_services_id", string.IsNullOrEmpty(value) ? "" : StringCipher.Encrypt(value, PlayerID.GetPlayerID()));
    }

    public string sessionKey
    {
        get => session.key;
        set
        {
            // Reading session here also creates the file object that the next line relies on, so
            // this order must stay.
            session.key = value ?? "";
            _serializedSessionInfoFile!.Save(session, true);
        }
    }

    SessionInfo session
    {
        get
        {
            // File object and record are made on first use and kept; later reads don't touch the
            // file.
            _serializedSessionInfoFile ??= new(Machine.dataFolder + Path.DirectorySeparatorChar, "session");
            return _sessionInfo ??= _serializedSessionInfoFile.Load(() => new SessionInfo())!;
        }
    }

    static string ReadText(string key) => ThreadUtility.RunOnMainThread(() => Preferences.GetText(key));

    static void WriteText(string key, string value) => Write(() => Preferences.SetText(key, value));

    static void WriteNumber(string key, int value) => Write(() => Preferences.SetNumber(key, value));

    /// <summary>
    /// The change and the flush share one main-thread call, so a setter returns with its value
    /// already handed to Preferences.Save.
    /// </summary>
    static void Write(Action write) => ThreadUtility.RunOnMainThread(() =>
    {
        write();
        Preferences.Save();
    });
}
