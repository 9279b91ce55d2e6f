/*
 * Holds one player's record in serialisable fields, with dates stored as ticks and read back as
 * UTC. The constructor also recognises the local player by uid and prefers the name in the local
 * save over the server's.
 */
namespace Gildenrow;

/// <summary>One player of a bucket, as the server sent them.</summary>
public struct BucketPlayerData
{
    [Serialised] string _name, _externalName;
    [Serialised] double _cashPerSecond, _lifeTimeCashEarned;
    /// <summary>
    /// Ticks carry no DateTimeKind, so the constructor needs UTC times: a local 14:00 would be read
    /// back as 14:00 UTC.
    /// </summary>
    [Serialised] long _updated, _adBonusEndTime;
    [Serialised] int _adBonusValue;
    [Serialised] string _avatarUrl, _uid;

    public BucketPlayerData(string name, string externalName, double cashPerSecond, double lifeTimeCashEarned, DateTime updated,
        DateTime adBonusEndTime, int adBonusValue, string avatarUrl, string uid)
    {
        (_name, _externalName, _cashPerSecond, _lifeTimeCashEarned) = (name, externalName, cashPerSecond, lifeTimeCashEarned);
        (_updated, _adBonusEndTime, _adBonusValue) = (updated.Ticks, adBonusEndTime.Ticks, adBonusValue);
        (_avatarUrl, _uid) = (avatarUrl, uid);
        // Must run after the assignments, since isLocalPlayer reads _uid. An empty or missing
        // saved name leaves the server's name in place.
        if (!isLocalPlayer || UserData.current?.playerProfileName is not { Length: > 0 } ownName || ownName == name)
            return;
        Log.Info("#LeaderboardBug# Name from bucket does not match actual name. Fixing.");
        _name = ownName;
    }

    public readonly string name => _name;
    /// <summary>
    /// The external name wins when there is one, so the correction in the constructor shows here
    /// only for a player without it.
    /// </summary>
    public readonly string displayName => string.IsNullOrEmpty(_externalName) ? _name : _externalName;
    public readonly double cashPerSecond => _cashPerSecond;
    public readonly double lifeTimeCashEarned => _lifeTimeCashEarned;
    public readonly DateTime updated => new(_updated, DateTimeKind.Utc);
    public readonly DateTime adBonusEndTime => new(_adBonusEndTime, DateTimeKind.Utc);
    public readonly int adBonusValue => _adBonusValue;
    public readonly string avatarUrl => _avatarUrl;
    public readonly string uid => _uid;
    /// <summary>
    /// A record without a uid belongs to nobody, whatever uid the store holds.
    /// </summary>
    public readonly bool isLocalPlayer => !string.IsNullOrEmpty(_uid) && _uid == GenericStore.instance.uid;
}
