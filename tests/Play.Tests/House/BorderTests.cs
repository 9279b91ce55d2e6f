using Mono.Cecil;

namespace Gildenrow.Tests;

public sealed class BorderTests
{
    /// <summary>These play without a screen. What they want shown, they tell by an event, which a view answers.</summary>
    static readonly string[] Model =
    [
        "Economy/", "SaveStore/Player/", "SaveStore/Saving/", "Businesses/Production/", "Businesses/Data/", "Businesses/Trades/",
        "Businesses/Repeaters/", "Crates/Draw/", "Crates/Items/", "Characters/Shards/", "Backend/Calls/", "Boot/Clock/", "Analytics/",
        "SeasonPass/Tasks/",
    ];

    [Fact]
    public void The_model_names_no_view()
    {
        var game = CompiledGame.instance;
        var crossings =
            from type in game.types
            where IsIn(type, Model) && !IsIn(type, ["UI/"])
            from named in game.NamedBy(type)
            where IsView(named)
            select $"{type.Name} names {named.Name}";
        Assert.True(!crossings.Any(), string.Join("\n", crossings));
    }

    static bool IsIn(TypeDefinition type, string[] folders) => SourceTree.files[SourceTree.NameOf(type)]
        .Any(file => file.StartsWith("Game/", StringComparison.Ordinal) && folders.Any(folder => file.Contains("/" + folder)));

    // What a screen is called and what stands on it are no views themselves.
    static bool IsView(TypeDefinition type) =>
        (IsIn(type, ["UI/", "Map/", "Boot/Loading/"]) || IsDialog(type)) && !type.IsEnum && type.BaseType?.Name != nameof(DataAsset);

    static bool IsDialog(TypeDefinition? type) => type != null && (type.Name == nameof(DialogBase) || IsDialog(type.BaseType?.Resolve()));
}
