/*
 * Turns the content folder into bundles and served files, and returns 0 or 1 as its result. Run
 * reads the authored files, checks balance, stories and words, and stops there if anything is
 * wrong. Otherwise it adds the assets made from tables, packs the pieces by bundle, writes
 * everything, and lets LoadCheck try the outcome. Faults in these two checks are collected and
 * printed together, while a ContentException from a step in between ends the run at once.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>One file on its way into a bundle.</summary>
public sealed record Piece(string bundle, string path, byte[] content)
{
    /// <summary>Where a person finds what is wrong with it: the file, or the line of a table.</summary>
    public string place { get; init; } = path;
}

/// <summary>
/// Makes the bundles: authored files as they are, pictures converted, tables turned into assets. What it lets pass, loads.
/// </summary>
public sealed class ContentBuild(string from, string to)
{
    // Folder below content/ and the bundle that takes it.
    static readonly (string folder, string bundle)[] Homes =
    [
        ("fonts", "resources"), ("resources", "resources"), ("styles.json", "resources"), ("scripts", "resources"),
        ("pictures/icons/app-icon.svg", "resources"), ("texts/sheets", "resources"), ("texts/legal.json", "resources"),
        ("sounds/gameMusicLoop.ogg", "resources"), ("sounds/seasonTitleStinger.ogg", "resources"),
        ("pictures/background", "fbbackground"), ("pictures", "art"), ("sounds", "art"),
        ("templates/debug", DebugBundle.Name), ("animations/debug", DebugBundle.Name),
        ("templates/intro", "intro"), ("templates", "templates"), ("animations", "templates"),
        ("data/costumes", "costumes"), ("data/events", "eventcommon"), ("data/materials", "materials"), ("data", "data"),
    ];

    // The game loads these at its start, even with nothing in them.
    static readonly string[] Expected = ["eventbalance", "eventcontent", "eventcostumes", "templates", "intro", "fbbackground"];

    readonly KeptPictures _pictures = new(Path.Combine(to, "..", "pictures"));

    public int Run()
    {
        var started = DateTime.UtcNow;
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var town = new Tables(Path.Combine(from, "balance"));
        // The fair's tables get the town's, so that a rule can look there too, as TillRule does.
        var fair = new Tables(Path.Combine(from, "balance", "winter-fair"), town);
        var words = new TemplateWords(Path.Combine(from, "texts"));
        // Templates get their words before anything else uses the pieces, so the later steps see
        // the filled ones.
        var authored = Authored().Select(piece => Path.GetExtension(piece.path) == ".template" ? words.Fill(piece) : piece).ToList();
        var stories = new Stories(Path.Combine(from, "stories"), authored);
        // The rules are lazy; ToArray runs them all, so that one build shows every fault.
        var faults = BalanceRules.Broken(town).Concat(BalanceRules.Broken(fair))
            .Concat(new StoryRule(stories, town).Broken()).Concat(WordRule.Broken(from)).Select(static fault => fault.Message).ToArray();
        // Nothing has been written to the bundles yet, so those of the last build stay in place.
        if (faults.Length > 0)
            return Report(faults);
        // Authored .asset files are left out here, because MakeData takes them as drafts and
        // returns them with the rest. Adding them twice would make CheckNames throw.
        var pieces = authored.Where(static piece => !IsData(piece)).Concat(PictureTemplates.Make(authored))
            .Concat(MakeData(town, fair, stories, authored)).ToList();
        pieces.Add(BuildManifest.Make(from, to));
        CheckNames(pieces);
        // The result is thrown away; reading is only the test that the JSON is well formed.
        foreach (var text in pieces.Where(static piece => Path.GetExtension(piece.path) == ".json"))
            JsonFile.Read(text.path, text.content);
        // ToArray finishes the reading of the list before AddRange changes it. The copies are
        // added after CheckNames, so it doesn't compare them.
        pieces.AddRange(EarlyPieces.CopyFor(pieces).ToArray());
        var byName = pieces.ToLookup(static piece => piece.bundle);
        // A lookup gives an empty group for an unknown name, so each expected bundle is packed
        // even without pieces.
        var bundles = byName.Select(static bundle => bundle.Key).Union(Expected)
            .Select(name => (name, content: Pack(byName[name]))).ToArray();
        Write(bundles);
        CopyServed();
        WriteAchievements(town);
        // Needs the written files, so it comes after all the writing. Its problems don't undo the
        // bundles; they make the result 1.
        var problems = new LoadCheck(to, pieces).Run();
        // Backdating the bundle makes the next build run the content builder again.
        if (problems.Count > 0)
            File.SetLastWriteTimeUtc(Path.Combine(to, "resources.bundle"), DateTime.UnixEpoch);
        Console.WriteLine($"{pieces.Count} assets in {bundles.Length} bundles, {problems.Count} problems, "
            + $"{(DateTime.UtcNow - started).TotalSeconds:0.0} s");
        return Report(problems);
    }

    /// <summary>
    /// Prints each problem to the error stream; the returned number is 1 if there was any.
    /// </summary>
    static int Report(IReadOnlyCollection<string> problems)
    {
        foreach (var problem in problems)
            Console.Error.WriteLine($"error: {problem}");
        return problems.Count == 0 ? 0 : 1;
    }

    static bool IsData(Piece piece) => Path.GetExtension(piece.path) == ".asset";

    /// <summary>
    /// All makers work on the same drafts. The authored assets go in first, then those from tables
    /// and stories, and the pieces are taken out only when the last maker is done.
    /// </summary>
    IEnumerable<Piece> MakeData(Tables town, Tables fair, Stories stories, List<Piece> authored)
    {
        var drafts = new AssetDrafts();
        foreach (var written in authored.Where(IsData))
            drafts.Add(written);
        new TableAssets(from, Setting.Town, town, drafts, authored).Make();
        new TableAssets(from, Setting.Fair, fair, drafts, authored).Make();
        new StoryAssets(stories, drafts).Make();
        var presents = new FairMilestones(FairMilestones.Read(from), town, drafts);
        presents.Make();
        presents.MakeTiers(from);
        new SeasonPassTables(from, town, stories, authored).Make(drafts);
        return drafts.Pieces();
    }

    /// <summary>
    /// Sorting by path keeps the order inside a bundle independent of the order in which the pieces
    /// were made.
    /// </summary>
    static byte[] Pack(IEnumerable<Piece> pieces) =>
        BundleFile.Write(
            pieces.OrderBy(static piece => piece.path, StringComparer.Ordinal).Select(static piece => (piece.path, piece.content)));

    // Writes the application's own bundle to the top folder, and the others where LocalAssetSource looks for them.
    void Write((string name, byte[] content)[] bundles)
    {
        // The folder is emptied first, or a bundle that is no longer made would stay there. File
        // names are joined directly to this path, so it has to end with a separator.
        var source = LocalAssetSource.FolderIn(to, "Local");
        if (Directory.Exists(source))
            Directory.Delete(source, recursive: true);
        // The application's own bundle and the debugging tools go elsewhere, and so must not stand
        // in the manifest either.
        var served = bundles.Where(static bundle => bundle.name is not ("resources" or DebugBundle.Name)).ToArray();
        foreach (var (name, content) in served)
            SafeFile.Write(source + name, content);
        SafeFile.Write(source + "Local", AssetBundleManifest.Write(served));
        // If no such bundle exists, FirstOrDefault gives a tuple whose content is null, and no
        // file is written.
        if (bundles.FirstOrDefault(static bundle => bundle.name == DebugBundle.Name).content is { } tools)
            SafeFile.Write(Path.Combine(to, DebugBundle.FileName), tools);
        // Written even if there are no pieces for it, as an empty bundle. Run sets the date of
        // this file back after a failed load check.
        SafeFile.Write(Path.Combine(to, "resources.bundle"),
            bundles.FirstOrDefault(static bundle => bundle.name == "resources").content ?? BundleFile.Write([]));
    }

    // The server reads its files from the disk, so they are copied instead of packed.
    void CopyServed()
    {
        // Takes the files directly in the folder, not those below it, and leaves out the notes in
        // Markdown.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(from, "server")).Where(static file => Path.GetExtension(file) != ".md"))
        {
            // Three files get their content from the classes that know them; the others are copied
            // byte for byte.
            var content = Path.GetFileName(file) switch
            {
                FairMilestones.FileName => FairMilestones.Served(from),
                ServedAvatars.FileName => new ServedAvatars(from, to).Make(),
                SeasonPassTables.FileName => SeasonPassTables.Served(from),
                _ => File.ReadAllBytes(file),
            };
            // Made content is tested too, before it is written.
            if (Path.GetExtension(file) == ".json")
                JsonFile.Read(Path.GetFileName(file), content);
            SafeFile.Write(Path.Combine(to, "server", Path.GetFileName(file)), content);
        }
    }

    // The server accepts only the achievements that a season names.
    void WriteAchievements(Tables town)
    {
        const string column = "achievementReferenceName";
        // Rows without the column are passed over, so a table that lacks it gives an empty list
        // instead of a failure.
        var ids = town["seasons"].Where(static season => season.columns.Contains(column)).Select(static season => season[column]);
        SafeFile.Write(Path.Combine(to, "server", "achievements.json"), System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(new { ids }));
    }

    Piece[] Authored()
    {
        // Files are read in parallel, but AsOrdered returns them in the sorted order, so each
        // build sees the same sequence. Files that Read gives no bundle are dropped.
        var files = Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        return files.AsParallel().AsOrdered().Select(Read).OfType<Piece>().ToArray();
    }

    /// <summary>
    /// Returns null for whatever has no home, such as the balance tables and stories, which other
    /// classes read from the folder themselves.
    /// </summary>
    Piece? Read(string file)
    {
        // Homes are written with "/", so the separators of Windows are replaced before the
        // comparison.
        var path = Path.GetRelativePath(from, file).Replace('\\', '/');
        // The first home that fits wins, so a narrower folder must stand before the wider one:
        // "pictures/background/sky.svg" goes to fbbackground only because that line comes before
        // "pictures". The added "/" keeps "data" from taking a folder like "database".
        var home = Homes.FirstOrDefault(home => path == home.folder || path.StartsWith(home.folder + "/", StringComparison.Ordinal));
        if (home.bundle == null)
            return null;
        // The home is found by the authored path, and only then does the ending change to
        // .picture.
        return Path.GetExtension(file) == ".svg"
            ? new Piece(home.bundle, Path.ChangeExtension(path, ".picture"), ConvertPicture(file))
            : new Piece(home.bundle, path, File.ReadAllBytes(file));
    }

    byte[] ConvertPicture(string file)
    {
        var path = Path.GetRelativePath(from, file);
        try
        {
            return _pictures.Convert(path, File.ReadAllBytes(file));
        }
        catch (Exception problem) when (problem is InvalidDataException or System.Xml.XmlException)
        {
            // Names the picture, which the reader's own message may not do. As Authored reads in
            // parallel, this arrives wrapped in an AggregateException.
            throw new ContentException(path, "", problem.Message);
        }
    }

    // Assets are found by name over all bundles: two of one name would hide each other.
    static void CheckNames(List<Piece> pieces)
    {
        // Folder and bundle don't matter, nor does case: "art/Coin.png" and "icons/coin.png" are
        // twins. The ending belongs to the name, so coin.png and coin.ogg can stand side by side.
        foreach (var twins in pieces.GroupBy(static piece => Path.GetFileName(piece.path),
            StringComparer.OrdinalIgnoreCase).Where(static group => group.Count() > 1))
            throw new ContentException(twins.First().path, "", $"has the same file name as {twins.Last().path}.");
    }
}
