/*
 * Finds the saved classes by reflection, fills an object of each by calling its operations with
 * sample arguments, and sends it through the save format and back. The questions of the class are
 * then put to the object read and to an unwritten copy, and each differing answer becomes a line
 * of the failure message. Methods are sorted into operations and questions by name and return
 * type, so a new method joins the test by how it is named.
 */
using System.Reflection;

namespace Gildenrow.Tests.Restarts;

/// <summary>Every saved class, found by itself: filled by its own operations, it answers the same after it was written and read.</summary>
public sealed class SavedClassTests : WholeGame
{
    const int Samples = 2;

    /// <summary>
    /// Matched as beginnings of method names; "get_" is how reflection names the getters of
    /// properties.
    /// </summary>
    static readonly string[] QuestionWords = ["get_", "Get", "Is", "Has", "Can", "Contains", "Should", "Did", "Was"];
    static readonly string[] EmptyingWords = ["Reset", "Clear", "Clean", "Remove"];

    [Fact]
    public void Every_saved_class_answers_the_same_after_a_restart()
    {
        PlayFirstStart();
        // The operations are called without sense, and some reach the running game.
        BaseGameController.instance.settings.blockSaving = true;
        // The search leaves out open generic types, so one closed form of the dictionary is added
        // by hand.
        var classes = typeof(GSObject).Assembly.GetTypes().Where(IsSavedClass).Append(typeof(GSObjectDictionary<string, int>)).ToList();
        // Shows that the search still finds classes, since an empty list would have no differences
        // and pass.
        Assert.Contains(typeof(GoalState), classes);
        var differences = classes.SelectMany(Compare).ToList();
        Stage.Clear();
        Assert.True(differences.Count == 0, string.Join('\n', differences));
    }

    // The server's clock keeps its values as saved classes do, but is never saved.
    static bool IsSavedClass(Type type) => type.IsSubclassOf(typeof(GSObject)) && type != typeof(UnixTimerService)
        && type is { IsAbstract: false, ContainsGenericParameters: false } && type.GetConstructor(Type.EmptyTypes) != null;

    static IEnumerable<string> Compare(Type type)
    {
        var filled = Filled(type);
        var read = new JSONParser().RootDeserialize(JsonData.Parse(SaveText.Print(new JSONParser().RootSerialize(filled))))!;
        // Plain fields are meant to be forgotten, so the one to compare with has the same values and fresh fields.
        var unwritten = (GSObject)Copy(filled, [])!;
        foreach (var (question, arguments) in Calls(type).Where(call => IsQuestion(call.method)))
        {
            var (before, after) = (Answer(unwritten, question, arguments), Answer(read, question, arguments));
            if (before != after)
                yield return $"{type.Name}.{question.Name}({string.Join(", ", arguments)}) says {before}, after a restart {after}";
        }
    }

    /// <summary>
    /// Calls the operations for their effect only: answers are dropped, and one that throws does
    /// not stop the rest.
    /// </summary>
    static GSObject Filled(Type type)
    {
        var saved = (GSObject)Activator.CreateInstance(type)!;
        // True sorts before false in descending order, so the emptying operations run first. Run
        // later, a Reset or Clear would leave little to compare.
        foreach (var (operation, arguments) in Calls(type).Where(call => !IsQuestion(call.method))
            .OrderByDescending(call => EmptyingWords.Any(call.method.Name.StartsWith)))
            Answer(saved, operation, arguments);
        return saved;
    }

    /// <summary>
    /// A void method counts as an operation whatever its name, and so does one that returns a value
    /// but has none of these beginnings.
    /// </summary>
    static bool IsQuestion(MethodInfo method) => method.ReturnType != typeof(void) && QuestionWords.Any(method.Name.StartsWith);

    /// <summary>
    /// Gives each method twice, with samples 1 and 2, in the order of names. Looking at the base
    /// definition drops what GSObject or object first declared, even where a class overrides it,
    /// such as ToString. A call is left out when one of its arguments has no sample.
    /// </summary>
    static IEnumerable<(MethodInfo method, object?[] arguments)> Calls(Type type) =>
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance)
        where method.GetBaseDefinition().DeclaringType!.IsSubclassOf(typeof(GSObject)) && !method.ContainsGenericParameters
        orderby method.Name
        from sample in Enumerable.Range(1, Samples)
        let arguments = method.GetParameters().Select(parameter => Sample(parameter.ParameterType, sample)).ToArray()
        where !arguments.Contains(null)
        select (method, arguments);

    /// <summary>
    /// Makes a different value for each number where the type allows: 1 gives "name-1", false and
    /// 1.1, while 2 gives "name-2", true and 2.1. An enum of three values gives its second and
    /// third. Other types are looked up in the game's data by position from zero, so sample 1 needs
    /// at least two matches; null means there is none.
    /// </summary>
    static object? Sample(Type type, int number) => type switch
    {
        { IsEnum: true } => Enum.GetValues(type) is var values ? values.GetValue(number % values.Length) : null,
        _ when type == typeof(string) => "name-" + number,
        _ when type == typeof(bool) => number == Samples,
        _ when type == typeof(DateTime) => Start.AddHours(number),
        _ when type == typeof(TimeSpan) => TimeSpan.FromMinutes(number),
        _ when type == typeof(double) || type == typeof(float) => Convert.ChangeType(number + 0.1, type),
        _ when type == typeof(int) || type == typeof(long) => Convert.ChangeType(number, type),
        _ when IsSavedClass(type) => Activator.CreateInstance(type),
        _ => DataManager.instance.allPermanentCharactersData.Concat<object>(DataManager.instance.allPermanentBusinessesData)
            .Concat(TradeService.instance.availableTradeData ?? []).Where(type.IsInstanceOfType).ElementAtOrDefault(number),
    };

    /// <summary>
    /// Copies the data of saved objects in depth, while other values are taken over as they are.
    /// The dictionary leads from each object to its copy, so an object met twice stays one object.
    /// </summary>
    static object? Copy(object? value, Dictionary<GSObject, GSObject> copies)
    {
        if (value is IList list)
            return list.Cast<object?>().Select(item => Copy(item, copies)).ToList();
        if (value is not GSObject saved)
            return value;
        if (copies.TryGetValue(saved, out var copy))
            return copy;
        // Noted before its members are copied, so that an object that leads back to itself ends
        // the recursion.
        copies[saved] = copy = (GSObject)Activator.CreateInstance(saved.GetType())!;
        foreach (var (key, member) in saved.data)
            copy.data[key] = Copy(member, copies);
        return copy;
    }

    static string Answer(GSObject saved, MethodInfo method, object?[] arguments)
    {
        // The same seed before each call makes a question that draws on chance answer alike for
        // both objects.
        Chance.Seed(1);
        try
        {
            return Describe(method.Invoke(saved, arguments));
        }
        catch (Exception refusal)
        {
            // A refusal is an answer too, and both objects must refuse alike. Invoke wraps what
            // the method threw, so the innermost exception gives the name.
            return refusal.GetBaseException().GetType().Name;
        }
    }

    /// <summary>
    /// Turns an answer into text that can be compared. Ticks show differences in time that the
    /// usual text would hide, and sequences are described item by item, as their own text would
    /// often give only the type.
    /// </summary>
    static string Describe(object? answer) => answer switch
    {
        DateTime time => time.Ticks.ToString(),
        IEnumerable items and not string => $"[{string.Join(", ", items.Cast<object?>().Select(Describe))}]",
        _ => answer?.ToString() ?? "nothing",
    };
}
