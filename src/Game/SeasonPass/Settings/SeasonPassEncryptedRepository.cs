namespace Gildenrow;

/// <summary>Where the last settings lie, so that a pass runs without its server.</summary>
public sealed class SeasonPassEncryptedRepository
{
    public const string CACHE_FILENAME = "SeasonPassChallengeSettings";
    const string Folder = "ChallengeSettings";

    GenericEncryptedFileManager<SeasonPassChallengeSettings>? _encryptedFileManager;

    public GenericEncryptedFileManager<SeasonPassChallengeSettings> Build() =>
        _encryptedFileManager ??= new(Folder, CACHE_FILENAME, static () => new(), new SeasonPassParser());
}
