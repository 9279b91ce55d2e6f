using System.IO;
using System.Text;
using System.Text.RegularExpressions;
using Mono.Cecil;
using TypeReference = Mono.Cecil.TypeReference;

namespace Gildenrow.Tests;

/// <summary>
/// The game as it was compiled. It is walked from where it starts, through all that its methods, its authored files and
/// its saves name; what is never met there is used by nobody.
/// </summary>
sealed partial class CompiledGame
{
    readonly Dictionary<string, TypeDefinition> _types = [];
    /// <summary>The types that are used, each with what used it first.</summary>
    readonly Dictionary<TypeDefinition, string> _users = [];
    readonly HashSet<MethodDefinition> _called = [];
    readonly Queue<MethodDefinition> _open = new();
    /// <summary>Words by which files may call a method.</summary>
    readonly HashSet<string> _words = [];

    public static CompiledGame instance { get; } = new();

    CompiledGame()
    {
        var authored = AuthoredFiles().ToArray();
        _words.UnionWith(authored.SelectMany(static text => Word().Matches(text)).Select(static word => word.Value));
        var resolver = new DefaultAssemblyResolver();
        resolver.AddSearchDirectory(AppContext.BaseDirectory);
        var modules = Directory.GetFiles(AppContext.BaseDirectory, "Gildenrow*.dll").Select(file =>
            resolver.Resolve(AssemblyNameReference.Parse(Path.GetFileNameWithoutExtension(file))).MainModule).ToArray();
        foreach (var type in modules.SelectMany(static module => module.GetTypes()))
            _types.TryAdd(type.FullName, type);

        foreach (var main in modules.Select(static module => module.EntryPoint).OfType<MethodDefinition>())
            Call(main, "the start");
        foreach (var action in _types[typeof(PlayerActions).FullName!].Methods.Where(static method => method.IsPublic))
            Call(action, "scripts");
        foreach (var type in _types.Values.Where(IsSaved))
            Reach(type, "saves");
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        foreach (var name in authored.SelectMany(static text => TypeName().Matches(text)).Select(static name => name.Value).Distinct())
            if (AuthoredTypes.Find(name, typeof(object))?.FullName is { } type)
                Reach(_types.GetValueOrDefault(type.Replace('+', '/')), "authored files");
        while (_open.TryDequeue(out var method))
            foreach (var named in NamedBy(method))
                Reach(named, $"{method.DeclaringType.Name}.{method.Name}");
    }

    /// <summary>What people wrote, without those that the compiler made and without nested ones.</summary>
    public IEnumerable<TypeDefinition> types => _types.Values.Where(static type => !type.IsNested && !type.Name.Contains('<')
        && (type.Namespace.StartsWith("Gildenrow", StringComparison.Ordinal) || type.Namespace.StartsWith("Quenmark", StringComparison.Ordinal)));

    /// <summary>Null for a type that nobody uses.</summary>
    public string? UserOf(TypeDefinition type) => _users.GetValueOrDefault(type);

    /// <summary>The compiler copies constants to where they are used, so nothing shows who uses them.</summary>
    public static bool HasOnlyConstants(TypeDefinition type) =>
        type.HasFields && type.Fields.All(static field => field.IsLiteral || field.IsSpecialName) && !type.HasMethods && !type.HasNestedTypes;

    // The packed assets, the steps that a story may have, and the scripts.
    static IEnumerable<string> AuthoredFiles()
    {
        foreach (var file in Directory.EnumerateFiles(Content.Folders.packed, "*", SearchOption.AllDirectories))
        {
            var content = File.ReadAllBytes(file);
            if (!content.AsSpan().StartsWith("GRB"u8))
                continue;
            foreach (var (path, offset, length) in BundleFile.ReadIndex(content))
                if (Path.GetExtension(path) is ".asset" or ".template" or ".animator")
                    yield return Encoding.UTF8.GetString(content, offset, length);
        }
        var root = Content.Folders.FindRoot();
        yield return File.ReadAllText(Path.Combine(root, "content/stories/actions.json"));
        foreach (var script in Directory.GetFiles(Path.Combine(root, "content/scripts")).Concat(Directory.GetFiles(Path.Combine(root, ".ci"), "*.script")))
            yield return File.ReadAllText(script);
    }

    // A component of a template, the type of an object, or an action of a story.
    [GeneratedRegex(@"(?<=<|""type"": ?""|""itemType"": ?"")[A-Z][\w.]*|(?<="")[A-Z]\w*(?="": ?\{)")]
    private static partial Regex TypeName();

    [GeneratedRegex(@"\b[A-Z]\w*")]
    private static partial Regex Word();

    static bool IsSaved(TypeDefinition type)
    {
        for (var level = type; level != null; level = level.BaseType?.Resolve())
            if (level.Name == nameof(GSObject))
                return true;
        return false;
    }

    /// <summary>What a method names in its head and in its body.</summary>
    static IEnumerable<MemberReference> NamedBy(MethodDefinition method)
    {
        IEnumerable<MemberReference> head = [method.ReturnType, .. method.Parameters.Select(static parameter => parameter.ParameterType)];
        return !method.HasBody ? head : head
            .Concat(method.Body.Variables.Select(static variable => variable.VariableType))
            .Concat(method.Body.Instructions.Select(static instruction => instruction.Operand).OfType<MemberReference>());
    }

    /// <summary>The game's types that a type names anywhere, also in what the compiler made of its routines and lambdas.</summary>
    public IEnumerable<TypeDefinition> NamedBy(TypeDefinition type) => type.Methods.SelectMany(NamedBy)
        .Concat(type.Fields.Select(static field => field.FieldType)).Append(type.BaseType)
        .SelectMany(Types).Select(Own).OfType<TypeDefinition>().Select(Outermost).Concat(type.NestedTypes.SelectMany(NamedBy)).Distinct();

    static TypeDefinition Outermost(TypeDefinition type) => type.DeclaringType is { } around ? Outermost(around) : type;

    /// <summary>The types that one reference consists of: a list of pairs names the list, the pair and what is in it.</summary>
    static IEnumerable<TypeReference> Types(MemberReference? member) => member switch
    {
        null => [],
        GenericInstanceType generic => generic.GenericArguments.SelectMany(Types).Append(generic.ElementType),
        TypeSpecification of => Types(of.ElementType),
        TypeReference type => [type],
        FieldReference field => Types(field.DeclaringType).Concat(Types(field.FieldType)),
        GenericInstanceMethod generic => generic.GenericArguments.SelectMany(Types).Concat(Types(generic.DeclaringType)),
        _ => Types(member.DeclaringType),
    };

    void Call(MethodDefinition method, string user)
    {
        if (!_called.Add(method))
            return;
        Reach(method.DeclaringType, user);
        _open.Enqueue(method);
    }

    void Reach(MemberReference? named, string user)
    {
        foreach (var type in Types(named).Select(Own).OfType<TypeDefinition>())
            if (_users.TryAdd(type, user))
                ReachWithin(type);
        if (named is MethodReference method && Own(method.DeclaringType) != null && method.Resolve() is { } called)
            Call(called, user);
    }

    // Whoever has an object of a type can call what it overrides and what the stage, clips and files find by name.
    void ReachWithin(TypeDefinition type)
    {
        Reach(type.BaseType, type.Name);
        Reach(type.DeclaringType, type.Name);
        foreach (var contract in type.Interfaces)
            Reach(contract.InterfaceType, type.Name);
        foreach (var attribute in type.CustomAttributes)
            foreach (var argument in attribute.ConstructorArguments)
                Reach(argument.Value as TypeReference, type.Name);
        if (!type.Name.Contains('<'))
            foreach (var field in type.Fields)
                Reach(field.FieldType, type.Name);
        foreach (var method in type.Methods)
            if (method.IsVirtual || method.IsConstructor && (method.IsStatic || !method.HasParameters) || _words.Contains(method.Name))
                Call(method, type.Name);
    }

    TypeDefinition? Own(TypeReference type) => _types.GetValueOrDefault(type.GetElementType().FullName);
}
