/*
 * Wires up the fight sample. A context's Bind fills a container with a data provider and a combat
 * resolver; LoaderExample gets the context, loads the provider and then hands both to the game
 * logic. CharacterUI puts one character's values on screen.
 */
using CharacterData = Quenmark.Core.Examples.CharacterDataAsset.CharacterData;

namespace Quenmark.Core.Examples;

/// <summary>Binds an authored data provider and the usual combat resolver.</summary>
public sealed class ContextExample : Component, IContext
{
    public AssetCharacterDataProvider _provider = null!;

    public DependencyContainer Bind()
    {
        var container = new DependencyContainer();
        container.Bind<ICharacterDataProvider>(_provider);
        container.Bind<ICombatResolver>(new CombatResolver());
        return container;
    }
}

/// <summary>Binds the data provider on its own object, and one of two combat resolvers.</summary>
public sealed class CustomizableContextExample : Component, IContext
{
    public bool _playerAlwaysWinCombat;

    public DependencyContainer Bind()
    {
        var container = new DependencyContainer();
        container.Bind<ICharacterDataProvider>(Get<ICharacterDataProvider>());
        container.Bind<ICombatResolver>(_playerAlwaysWinCombat ? new PlayerWinCombatResolver() : new CombatResolver());
        return container;
    }
}

public sealed class LoaderExample : Component
{
    public GameLogicExample _gameLogic = null!;

    protected override void OnStarted()
    {
        // Relies on a context being found and on both types being bound in it; each is used
        // without a null check.
        var container = Get<IContext>()!.Bind();
        // The game logic starts inside the callback, so it gets a provider that has finished
        // loading, even from one that calls back later.
        container.Resolve<ICharacterDataProvider>()!.Load(provider =>
            _gameLogic.Initialize(provider, container.Resolve<ICombatResolver>()!));
    }
}

/// <summary>
/// All three texts must be assigned before Show is called.
/// </summary>
public sealed class CharacterUI : Component
{
    public Text _name = null!, _class = null!, _atq = null!;

    public void Show(CharacterData character)
    {
        _name.text = "Name: " + character._name;
        _class.text = "Class: " + character._characterClass;
        _atq.text = "Atq: " + character._atq;
    }
}
