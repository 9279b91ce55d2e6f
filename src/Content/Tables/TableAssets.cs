/*
 * Makes the assets of one setting, town or fair. The constructor reads the texts and balance files
 * into fields, and Make then runs the steps one after the other, with a shorter run for the fair.
 * The steps share the helpers below: Asset asks for a draft in the right bundle, Name adds the
 * texts, Group and Perks look up rows, and Array turns results into JSON. Make returns nothing,
 * because the drafts are asked of the AssetDrafts that the caller hands in.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Where a set of tables plays, and what its assets are called: file names are unique over the whole game.</summary>
sealed record Setting(string bundle, string prefix, string economy, string businesses, string seasons)
{
    /// <summary>
    /// Only the fair has a prefix, so a name that both use gives two different files, such as
    /// BusinessDataList and fair-BusinessDataList. The businesses value is the group of names.json
    /// in which MakeBusinesses looks up its texts.
    /// </summary>
    public static readonly Setting Town = new("data", "", "Main", "businesses", "seasons");
    public static readonly Setting Fair = new("eventcommon", "fair-", "FairEconomy", "winterFairBusinesses", "winterFairSeasons");
}

/// <summary>Makes the game's data assets from the tables and texts that people write.</summary>
sealed partial class TableAssets
{
    readonly Setting _setting;
    readonly AssetDrafts _drafts;
    readonly Tables _tables;
    readonly JsonObject _names, _texts, _early, _notices, _core, _store, _till, _boss;
    readonly JsonArray _players;
    readonly HashSet<string> _pictures;
    readonly string[] _dialogs;

    public TableAssets(string content, Setting setting, Tables tables, AssetDrafts drafts, IReadOnlyCollection<Piece> authored)
    {
        _setting = setting;
        _drafts = drafts;
        // Only the file name without folder and ending is kept, so two pictures of the same name
        // in different folders count as one.
        _pictures = authored.Where(static piece => Path.GetExtension(piece.path) == ".picture")
            .Select(static piece => Path.GetFileNameWithoutExtension(piece.path)).ToHashSet();
        // Each template has to be read to learn whether it holds a DialogBase; of those that do,
        // only the name is kept.
        _dialogs = [.. authored.Where(static piece => Path.GetExtension(piece.path) == ".template")
            .Select(static piece => new Template(Path.GetFileNameWithoutExtension(piece.path), Encoding.UTF8.GetString(piece.content)))
            .Where(static template => template.Has(typeof(DialogBase))).Select(static template => template.name)];
        _tables = tables;
        JsonNode Read(string file) => JsonFile.Read(Path.Combine(content, file));
        (_names, _texts) = (Read("texts/names.json").AsObject(), Read("texts/interface.json").AsObject());
        _early = Read("texts/early.json").AsObject();
        _films = Read("texts/films.json");
        _notices = Read("texts/notifications.json").AsObject();
        _core = Read("balance/core-settings.json").AsObject();
        _store = Read("balance/store-settings.json").AsObject();
        _till = Read("texts/sheets/" + TillTexts).AsObject();
        _players = Read("balance/players.json").AsArray();
        _boss = Read("balance/boss-settings.json").AsObject();
    }

    public void Make()
    {
        MakeEconomy();
        MakeBusinesses();
        MakeFilms();
        MakePeople();
        MakeTrunks();
        MakeSeasons();
        MakeFirstPack();
        // The fair ends its run here, so offers, players, settings and texts are made only by the
        // town's. A step that both need belongs above this test.
        if (_tables.isFair)
        {
            MakeFair();
            return;
        }
        MakeOffers();
        MakePlayers();
        MakeSettings();
        MakeTexts();
    }

    JsonNode Text(params string[] path) => _texts.At("interface.json", path);
    JsonNode Core(params string[] path) => _core.At("core-settings.json", path);

    /// <summary>
    /// Without a bundle the asset goes to the one of the setting. MakeTexts names another where a
    /// text must be at hand elsewhere.
    /// </summary>
    Draft Asset(string type, string name, string place, string? bundle = null) =>
        _drafts.Asset(type, name, place, bundle ?? _setting.bundle);
    /// <summary>
    /// The place of the row goes along, the same one that the exceptions here name when a row is
    /// wrong.
    /// </summary>
    Draft Asset(string type, Row row, string column = "dataName") => Asset(type, row[column], row.place);

    /// <summary>Name, short name and description as the texts have them, where the class shows them.</summary>
    Draft Name(Draft draft, string group, string id)
    {
        // An id without an entry throws, but an entry without "short" or "line" only sets null.
        // Fields that the class doesn't have are passed over, so one entry can serve several
        // classes.
        if (_names[group]?[id] is not { } text)
            throw new ContentException("names.json", group, $"has no {id}.");
        foreach (var (key, field) in new[] { ("name", "displayName"), ("short", "shortDisplayName"), ("line", "description") })
            if (draft.Has(field))
                draft.Set(field, (string?)text[key]);
        return draft;
    }

    void List(string type, string name, IEnumerable<string> entries) =>
        Asset(type, _setting.prefix + name, name).Set("dataList", Array(entries));

    static JsonArray Array(IEnumerable<string> texts) => new([.. texts.Select(static text => (JsonNode)text)]);
    /// <summary>
    /// The field objects themselves go in, not copies. A JSON node can have only one parent, so a
    /// draft put into a second array would throw.
    /// </summary>
    static JsonArray Array(IEnumerable<Draft> records) => new([.. records.Select(static record => (JsonNode)record.fields)]);

    /// <summary>The perks of a card's owner, one for each level.</summary>
    JsonArray Perks(Row owner) => Array(Group("upgrade-bonuses", "upgradeBonuses", owner["upgradeBonuses"], owner)
        .Select(static row => new Draft("UpgradePerk", row.place).Take(row, "upgradeBonuses", "level")));

    /// <summary>
    /// Stricter than the Group of the tables: no rows is an error, reported at the row that asked.
    /// Callers can thus count on at least one row, as Houses does when it divides by the number of
    /// levels.
    /// </summary>
    Row[] Group(string table, string column, string name, Row asking) => _tables.Group(table, column, name) is { Length: > 0 } rows
        ? rows : throw new ContentException(asking.place, column, $"{table} has no \"{name}\".");
}
