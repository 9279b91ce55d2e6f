/*
 * Checks how characters feed live figures into economy variables and formulas, and how the shared
 * EconomyService tracks them. A character registers itself when constructed, a reference in the
 * economy names its place, and a variable reads or writes one of its properties through that
 * reference. Opening an economy connects variables to the providers already registered. The
 * service is static state, so it is reset after each test.
 */
namespace Gildenrow.Tests;

public class EconomyBindingTests : GameTest
{
    /// <summary>
    /// Stands for an object that lends out someone else's provider. Setting holder raises no event
    /// by itself, so the formulas below have to pick up a new holder when they are evaluated.
    /// </summary>
    sealed class Post : DataAsset, IEconomyBindingProviderContainer
    {
        public Character? holder;
        public event Action<IEconomyBindingProviderContainer>? onBound;
        public event Action<IEconomyBindingProviderContainer>? onUnbound;
        public void InvokeOnBound() => onBound?.Invoke(this);
        public void InvokeOnUnbound() => onUnbound?.Invoke(this);
        public IEconomyBindingProvider? GetEconomyBindingProvider() => holder;
    }

    readonly CharacterData _data = DataAsset.Create<CharacterData>("baker");
    readonly Economy _economy = DataAsset.Create<Economy>("street");
    readonly EconomyVariable _skill;

    public EconomyBindingTests()
    {
        // Ties the place "baker" to the Character type; the variable then reads level from whoever
        // fills that place. Both have to be in the economy's lists before the economy is opened.
        var reference = EconomyBindingProviderReference.Create("baker", StableHash.Of("baker"), typeof(Character), _economy);
        _skill = EconomyVariable.Create(_economy, "skill", "level", reference);
        _economy.bindingProviderReferences.Add(reference);
        _economy.subscribedVariables.Add(_skill);
    }

    public override void Dispose()
    {
        EconomyService.main?.Reset();
        base.Dispose();
    }

    static EconomyService Open(Economy? economy)
    {
        // Reuses the service that is already there, so providers registered earlier survive a
        // change of economy.
        var service = EconomyService.main ??= new EconomyService();
        service.SetEconomy(economy);
        return service;
    }

    [Fact]
    public void WhoRegistersBeforeThereIsAnEconomyIsReadOnceThereIs()
    {
        var baker = new Character(_data) { level = 4 };
        // Registration works before an economy is open; the variable merely reads 0 until then.
        Assert.True(EconomyService.IsRegistered(baker));
        Assert.Equal(0, _skill.Evaluate());

        Open(_economy);
        Assert.Equal(4, _skill.Evaluate());
        // Another economy without the reference must not make the service forget the baker, who is
        // read again after switching back.
        Open(DataAsset.Create<Economy>("fair"));
        Open(_economy);
        Assert.True(EconomyService.IsRegistered(baker));
        Assert.Equal(4, _skill.Evaluate());

        baker.Release();
        Assert.False(EconomyService.IsRegistered(baker));
        Assert.Equal(0, _skill.Evaluate());
    }

    [Fact]
    public void LiveFiguresTellTheirChanges()
    {
        Open(_economy);
        var notices = 0;
        _skill.onDependencyValueChanged += _ => notices++;
        var baker = new Character(_data);
        var wage = EconomyEquation.Create("wage", "skill * 10");
        Assert.Equal(10, wage.Evaluate());
        // Registering and evaluating may have raised notices already, so the count restarts before
        // the change under test.
        notices = 0;
        baker.level = 2;
        Assert.Equal(1, notices);
        Assert.Equal(20, wage.Evaluate());
        // The costume is not bound to a variable, so changing it sends no notice.
        baker.currentCostumeName = "apron";
        Assert.Equal(1, notices);
        // Once the economy is closed the character is no longer listened to: the change to level 3
        // leaves the count at 1.
        Open(null);
        baker.level = 3;
        Assert.Equal(1, notices);
    }

    [Fact]
    public void WrittenValuesReachTheFigureBehindTheVariable()
    {
        Open(_economy);
        // With nobody in the place the variable keeps the written value itself. Once a baker
        // exists the same call writes through to level.
        _skill.baseValue.UpdateValue(7);
        Assert.Equal(7, _skill.Evaluate());
        var baker = new Character(_data);
        _skill.baseValue.UpdateValue(3);
        Assert.Equal(3, baker.level);
        Assert.Equal(3, _skill.Evaluate());
    }

    [Fact]
    public void WhoWaitsForSeveralProvidersHearsOnceAllAreThere()
    {
        Open(_economy);
        var baker = new Character(_data);
        var cook = new Character(DataAsset.Create<CharacterData>("cook"));
        // Releasing the cook makes one of the two awaited providers missing, so the callback has
        // to wait.
        cook.Release();
        var calls = 0;
        EconomyService.ListenForProviderBindings([baker, cook], _ => calls++);
        Assert.Equal(0, calls);
        EconomyService.RegisterEconomyProvider(cook);
        // A later registration must not call the listener again: it is told once, when the set is
        // complete.
        EconomyService.RegisterEconomyProvider(new Character(_data));
        Assert.Equal(1, calls);
    }

    [Fact]
    public void SecondProviderForOnePlaceIsLeftOut()
    {
        Open(_economy);
        _ = new Character(_data) { level = 2 };
        _ = new Character(_data) { level = 5 };
        // The first provider keeps the place, so the level stays 2 and not 5, and the clash is
        // logged as one error.
        Assert.Equal(2, _skill.Evaluate());
        Assert.Single(errors);
    }

    [Fact]
    public void ObjectsAreReadByTheirDefinition()
    {
        var post = new Post { holder = new Character(_data) { level = 3 } };
        var item = EconomyObject.Create(_economy);
        (item.identifier, item.bindingProviderContainer) = ("hero", post);
        _economy.subscribedObjects.Add(item);
        Open(_economy);

        double Value(string text) => EconomyEquation.Create(text, text).Evaluate();
        Assert.Equal(6, Value("$hero.level * 2"));
        // A property that is no number gives 0, while an object the economy does not know makes a
        // price infinite, not free.
        Assert.Equal(0, Value("$hero.displayName"));
        Assert.Equal(double.PositiveInfinity, EconomyEquation.Create("e", "1 + $nobody.level").EvaluatePrice());

        var bonus = EconomyVariable.Create(_economy, "bonus", 1);
        _economy.auxVariables.Add(bonus);
        // The variable was added after the economy was opened, so it is opened again to make the
        // name known.
        Open(_economy);
        EconomyModifier.Create("perk", bonus, "bonus + $hero.level").Activate();
        Assert.Equal(4, bonus.Evaluate());
        var heard = false;
        bonus.onDependencyValueChanged += _ => heard = true;
        // The change travels from the character through $hero.level in the modifier to the
        // variable: 1 + 9 = 10.
        post.holder.level = 9;
        Assert.True(heard);
        Assert.Equal(10, bonus.Evaluate());
        // An empty holder makes $hero.level read 0, so the modifier still runs and gives 1 + 0 =
        // 1.
        post.holder = null;
        Assert.Equal(1, bonus.Evaluate());
    }

    [Fact]
    public void ServiceLivesWithItsSceneObject()
    {
        var manager = new SceneObject("services");
        manager.Add<EconomyServiceBehaviour>();
        var service = EconomyService.main;
        Assert.NotNull(service);
        service.SetEconomy(_economy);
        // Deactivating the scene object closes the economy but leaves the service in place; Reset
        // is what clears main.
        manager.SetActive(false);
        Assert.Null(service.economy);
        Assert.Same(service, EconomyService.main);
        service.Reset();
        Assert.Null(EconomyService.main);
    }
}
