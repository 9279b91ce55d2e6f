/*
 * Supplies the parts of a small fight sample: who fights and who wins. Providers hand out
 * characters, either from authored assets or drawn at random, and resolvers turn two characters
 * into a CombatResult. Load comes first, as it prepares the provider and then passes it to the
 * callback; the characters are asked for after that.
 */
using CharacterData = Quenmark.Core.Examples.CharacterDataAsset.CharacterData;

namespace Quenmark.Core.Examples;

public enum CharacterClass { Knight, Assassin, Thief }

/// <summary>
/// The numbers are the results of CompareTo, which CombatResolver casts straight to this enum, so
/// they must not change.
/// </summary>
public enum CombatResult { Enemy = -1, Draw = 0, Player = 1 }

public sealed class CharacterDataAsset : DataAsset
{
    public CharacterData _data;

    // Nested, because authored files use the name CharacterData for the game's own class.
    public struct CharacterData
    {
        public string _name;
        public uint _atq;
        public CharacterClass _characterClass;
    }
}

public interface ICharacterDataProvider
{
    void Load(Action<ICharacterDataProvider> callback);
    CharacterData GetPlayerData();
    CharacterData GetNextEnemyData();
}

public interface ICombatResolver
{
    CombatResult Resolve(CharacterData player, CharacterData enemy);
}

public sealed class CombatResolver : ICombatResolver
{
    /// <summary>
    /// The player is on the left: 7 against 5 gives 1, Player, and 5 against 7 gives -1, Enemy.
    /// </summary>
    public CombatResult Resolve(CharacterData player, CharacterData enemy) => (CombatResult)player._atq.CompareTo(enemy._atq);
}

public sealed class PlayerWinCombatResolver : ICombatResolver
{
    public CombatResult Resolve(CharacterData player, CharacterData enemy) => CombatResult.Player;
}

public sealed class AssetCharacterDataProvider : Component, ICharacterDataProvider
{
    [Serialised] CharacterDataAsset _player = new();
    [Serialised] List<CharacterDataAsset> _enemies = [];
    int _nextEnemy;

    public void Load(Action<ICharacterDataProvider> callback)
    {
        _nextEnemy = 0;
        callback(this);
    }

    public CharacterData GetPlayerData() => _player._data;

    public CharacterData GetNextEnemyData()
    {
        // Starts over after the last enemy: two enemies come as 0, 1, 0. With an empty list the
        // index below throws.
        if (_nextEnemy >= _enemies.Count)
            _nextEnemy = 0;
        return _enemies[_nextEnemy++]._data;
    }
}

public sealed class RandomCharacterDataProvider : Component, ICharacterDataProvider
{
    public List<string> _playerNames = [];
    public List<string> _enemyNames = [];
    public float _minPlayerAtq, _maxPlayerAtq, _minEnemyAtq, _maxEnemyAtq;
    CharacterData _player;

    public void Load(Action<ICharacterDataProvider> callback)
    {
        // Drawn once per Load, so GetPlayerData keeps giving the same player, while enemies are
        // drawn anew at each call.
        _player = Draw(_playerNames, _minPlayerAtq, _maxPlayerAtq);
        callback(this);
    }

    public CharacterData GetPlayerData() => _player;

    public CharacterData GetNextEnemyData() => Draw(_enemyNames, _minEnemyAtq, _maxEnemyAtq);

    /// <summary>
    /// Needs at least one name. The cast cuts off the fraction, so 1 is added to let the highest
    /// value come up: with most at 9, a draw of 9.4 gives 9. The 3 is the number of CharacterClass
    /// values and must follow that enum.
    /// </summary>
    static CharacterData Draw(List<string> names, float least, float most) => new()
    {
        _name = names[Chance.Below(names.Count)],
        _atq = (uint)Chance.Range(least, most + 1),
        _characterClass = (CharacterClass)Chance.Below(3),
    };
}
