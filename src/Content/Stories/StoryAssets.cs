/*
 * Turns each story into a PlotPointSequenceData asset and then enters it where the game will look
 * for it. Make first converts the stories: Convert and ConvertAction walk the nested actions, and
 * each action is built as a Draft, which checks its fields against the game's class. Then Start
 * takes the rows of starts one by one and sets or extends the asset that a row names. All assets
 * live in the shared AssetDrafts, so a row can add to one that was written by hand or made by an
 * earlier row.
 */
using System;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Makes the game's sequences from the authored ones, and tells the data that starts them.</summary>
sealed class StoryAssets(Stories stories, AssetDrafts drafts)
{
    // Authored action names with these prefixes all become one of three actions, with the rest of the name as their target.
    static readonly (string prefix, string action)[] Lessons = [("Dim", "Dim"), ("Highlight", "Highlight"),
        ("ShowFingerOn", "ShowFinger"), ("ShowFloatingFingerOn", "ShowFinger")];
    /// <summary>
    /// Longer endings come first, since the first match is cut: with "Reference" in front,
    /// "DataAssetReference" would leave "DataAsset" behind.
    /// </summary>
    static readonly string[] Endings = ["DataAssetReference", "AssetReference", "DataReference", "Reference"];

    public void Make()
    {
        foreach (var story in stories.all)
        {
            var asset = drafts.Asset("PlotPointSequenceData", story.name, story.place);
            // "type" is skipped because the new asset already has its own. The other values are
            // cloned, as a JsonNode can't belong to the story and the asset at once.
            foreach (var (field, value) in story.content.Where(static field => field.Key != "type"))
                asset.Set(field, field == "actions" ? Convert(value!, "", story.place) : value!.DeepClone());
            if (story.isLesson)
                asset.Set("isLesson", true);
        }
        foreach (var row in stories.starts)
            Start(row);
    }

    static JsonNode Convert(JsonNode value, string type, string place) => value switch
    {
        JsonArray list => new JsonArray([.. list.Select(item => Convert(item!, type, place))]),
        JsonObject action => ConvertAction(action, (string?)action["type"] ?? type, place),
        _ => value.DeepClone(),
    };

    static JsonObject ConvertAction(JsonObject action, string type, string place)
    {
        // A type that the game really has is kept even if it begins with a prefix. Otherwise
        // "ShowFingerOnShop" becomes ShowFinger with the target "Shop". An action with no type at
        // all, neither its own nor implied by its field, becomes a PlotPointAnimation.
        var lesson = type == "" || AuthoredTypes.Find(type, typeof(object)) != null
            ? default
            : Array.Find(Lessons, lesson => type.StartsWith(lesson.prefix));
        var draft = new Draft(lesson.action ?? (type == "" ? "PlotPointAnimation" : type), place);
        if (lesson.action != null)
            draft.Set("target", type[lesson.prefix.Length..]);
        foreach (var (field, value) in action.Where(static field => field.Key != "type"))
            draft.Set(Plain(field), Convert(value!, Stories.TypeOf(field), place));
        return draft.fields;
    }

    /// <summary>"_targetBusinessDataAssetReference" is the business.</summary>
    static string Plain(string field)
    {
        // The order matters: underscore, then ending, then "target".
        // "_targetBusinessDataAssetReference" becomes "targetBusiness" and then "Business"; a
        // field called just "target" keeps its name.
        field = field.TrimStart('_');
        if (Endings.FirstOrDefault(field.EndsWith) is { } ending)
            field = field[..^ending.Length];
        return field.StartsWith("target") && field.Length > "target".Length ? field["target".Length..] : field;
    }

    void Start(Row row)
    {
        var (name, type, data, field) = (row["sequence"], row["dataType"], row["data"], row["field"]);
        switch (type)
        {
            // The GameController's template names its story itself.
            case "GameController":
                return;
            case "ScheduledEventData":
                StartAtFair(row);
                return;
            case "CoreConfigurationData":
                data = "CoreSettings";
                break;
        }
        // A type without a named asset uses the one that is called like the type itself.
        if (data == "")
            data = type;
        var asset = drafts.Asset(type, data, row.place);
        switch (field)
        {
            case "_goalPlotPoints":
                // "goalsUntilComplete" stands for the number that the season's asset holds at this
                // moment, so that must be set before; any other cell is read as the number itself.
                var goals = row["at"] == "goalsUntilComplete"
                    ? int.Parse(asset.Get("goalsUntilComplete")!.ToString())
                    : (int)row.Number("at");
                Add(asset, field, new Draft("SeasonData.GoalPlotPointData", row.place).Set("goalsCompleted", goals)
                    .Set("plotPointSequenceData", name).fields);
                break;
            case "_upgradeCharacterSequenceDatas":
                Add(asset, field, new Draft(nameof(UpgradeCharacterSequenceData), row.place)
                    .Set("level", row["at"]).Set("plotPointSequenceAssetReference", name).fields);
                break;
            case "_promoPlotPointSequenceData":
                Add(asset, field, name);
                break;
            case "_seasonPassPlotPoints":
                // The asset only names a separate list, and the stories are added to that list
                // instead.
                asset.Set(field, "SeasonPassStories");
                Add(drafts.Asset("PlotPointAssetReferenceDataList", "SeasonPassStories", row.place), "dataList", name);
                break;
            default:
                asset.Set(field, name);
                break;
        }
    }

    static void Add(Draft asset, string field, JsonNode entry)
    {
        // The new list is attached before it is filled, so the entry lands in the asset itself.
        // Rows for the same field add up in the order of the table.
        if (asset.Get(field) is not JsonArray list)
            asset.Set(field, list = []);
        list.Add(entry);
    }

    // The fair's stories lie in one list; what starts them knows their place in it.
    void StartAtFair(Row row)
    {
        // The skin's first story entry and the event's mappings must exist already; only the list
        // of stories is made here when it is missing.
        var tale = drafts.Asset("EventSkin", row["data"] + "-skin", row.place).Get("storyDataList")![0]!.AsObject();
        var mappings = drafts.Asset("ScheduledEventData", row["data"], row.place).Get("mappings")!.AsObject();
        if (tale["plotpointList"] is not JsonArray list)
            tale["plotpointList"] = list = [];
        // The index is taken before the story is added: with two stories in the list the intro
        // gets 2, which is where the next line puts it.
        if (row["at"] == "")
            mappings["introPlotpoint"] = list.Count;
        list.Add(row["sequence"]);
    }
}
