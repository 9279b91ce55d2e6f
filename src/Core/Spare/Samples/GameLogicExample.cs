/*
 * Runs the fight sample's screen: it shows player and enemy, resolves the fight on one button and
 * brings the next enemy on the other. Initialize must come before either button is used, since it
 * stores the provider and resolver they need, and it shows the first enemy. The two panels take
 * turns.
 */
using CharacterData = Quenmark.Core.Examples.CharacterDataAsset.CharacterData;

namespace Quenmark.Core.Examples;

/// <summary>One fight after the other.</summary>
public sealed class GameLogicExample : Component
{
    public SceneObject _fightPanel = null!, _resultPanel = null!;
    public Button _fightButton = null!, _nextEnemyButton = null!;
    public Text _result = null!;
    public CharacterUI _playerUI = null!, _enemyUI = null!;
    ICharacterDataProvider _provider = null!;
    ICombatResolver _resolver = null!;
    CharacterData _player, _enemy;

    protected override void OnCreated()
    {
        // Hidden until Initialize opens the fight panel; this hook has to run before that, or it
        // would hide the panel again.
        _fightPanel.SetActive(false);
        _resultPanel.SetActive(false);
        _fightButton.onClick.Add(Fight);
        _nextEnemyButton.onClick.Add(ShowNextEnemy);
    }

    public void Initialize(ICharacterDataProvider provider, ICombatResolver resolver)
    {
        (_provider, _resolver) = (provider, resolver);
        _player = provider.GetPlayerData();
        _playerUI.Show(_player);
        ShowNextEnemy();
    }

    void ShowNextEnemy()
    {
        _fightPanel.SetActive(true);
        _resultPanel.SetActive(false);
        _enemy = _provider.GetNextEnemyData();
        _enemyUI.Show(_enemy);
    }

    void Fight()
    {
        _fightPanel.SetActive(false);
        _resultPanel.SetActive(true);
        _result.text = $"Result: {_resolver.Resolve(_player, _enemy)}";
    }
}
