/*
 * Base for save tests: gives each test a GenericStore backed by a LocalStoreService in the test's
 * folder, and helpers to play, save, load and compare. The constructor opens the store; calling
 * OpenStore again on the same folder acts as a restart, since the singleton is replaced while the
 * saved files remain. Play writes one number into the root node of each category, and Numbers
 * reads them back, so a mixture of two saves shows up as unequal numbers.
 */
namespace Gildenrow.Tests;

/// <summary>A store of its own in a folder of its own, which can be closed and opened again.</summary>
public abstract class SaveTest : GameTest
{
    protected static GenericStore store => GenericStore.instance;

    protected LocalStoreService files = null!;

    protected SaveTest()
    {
        ThreadUtility.SetUp();
        OpenStore();
    }

    /// <summary>
    /// Also replaces files, so that PathOf follows the store now open. The static overload leaves
    /// that field alone.
    /// </summary>
    protected void OpenStore(params IStoreService[] others) => files = OpenStore(folder, others);

    protected static LocalStoreService OpenStore(string folder, params IStoreService[] others)
    {
        // Must come first: store reads GenericStore.instance on each use, so everything below then
        // reaches the fresh instance. Services are added before Initialize, the local one ahead of
        // the others.
        GenericStore.ResetInstance();
        var files = new LocalStoreService();
        foreach (var category in GenericStore.categories)
            files.ActivateCategory(category, "", folder);
        store.AddStoreService(files);
        foreach (var service in others)
            store.AddStoreService(service);
        store.Initialize();
        return files;
    }

    /// <summary>
    /// Turns the callback into a return value. result stays null until the callback has run, and
    /// StepUntil keeps the game stepping meanwhile, so an error arrives in the tuple and not as an
    /// exception.
    /// </summary>
    protected static (LoadMethod method, GSError? error) Load(StoreServiceType type = StoreServiceType.Both)
    {
        (LoadMethod, GSError?)? result = null;
        store.LoadAsync((method, error) => result = (method, error), type);
        StepUntil(() => result != null);
        return result!.Value;
    }

    /// <summary>A small game whose three parts carry the same number.</summary>
    protected static void Play(int number)
    {
        foreach (var category in GenericStore.categories)
            Node(category).SetProperty(number, "number");
    }

    protected void PlayAndSave(int number)
    {
        Play(number);
        // Moves the clock before saving, so that successive saves do not share the same time.
        clock.Advance(1);
        store.SaveSync(StoreServiceType.Local);
    }

    /// <summary>
    /// A category that was never played reads as 0. As GetProperty stores an absent default,
    /// calling this can itself mark the store as changed.
    /// </summary>
    protected static int[] Numbers() => [.. GenericStore.categories.Select(category => Node(category).GetProperty(0, "number"))];

    protected static GSObject Node(Category category) => category == Category.User
        ? store.Get(() => new User(), "user")
        : store.Get(() => new UserProgressData(), GenericStore.GetRootNodeNameByCategory(category)!);

    protected string PathOf(Category category) => files.GetLocalFileFullPath(category)!;

    /// <summary>
    /// Goes all the way to printed text and back, so losses in printing and parsing show up too,
    /// not only those of the serializer.
    /// </summary>
    protected static T SavedAgain<T>(T saved) where T : GSObject =>
        (T)new JSONParser().RootDeserialize(JsonData.Parse(SaveText.Print(new JSONParser().RootSerialize(saved))))!;

    /// <summary>
    /// Compares the change counter before and after, so it reports whether the action called for a
    /// save, however many changes it made.
    /// </summary>
    protected static bool MarksTheStore(Action action)
    {
        var before = store.changes;
        action();
        return store.changes > before;
    }
}
