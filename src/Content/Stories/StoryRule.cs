/*
 * Checks the stories without changing them and yields each problem as a ContentException, so that
 * one run can report many. Broken chains three passes: Check plays a story action by action while
 * it tracks the stage, who stands where and whether the screen is dimmed; CheckHints pairs fingers
 * with the lines that explain them; CheckStarts compares the stories with the table that starts
 * them. The passes are lazy, so nothing is checked until the result is enumerated.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Reads every story as the game would play it: who speaks is there, what is said fits, and nothing stays dark.</summary>
sealed class StoryRule(Stories stories, Tables tables)
{
    /// <summary>
    /// The first six are the longest texts in characters; the last two bound the spoken lines of a
    /// scene, both included.
    /// </summary>
    const int Line = 90, Shout = 60, Hint = 60, Title = 20, Content = 80, Button = 12, ShortestScene = 4, LongestScene = 8;

    public IEnumerable<ContentException> Broken() => stories.all.SelectMany(Check).Concat(stories.all.SelectMany(CheckHints))
        .Concat(CheckStarts());

    IEnumerable<ContentException> Check(Story story)
    {
        ContentException Fault(string problem) => new(story.place, "", problem);
        // A missing text counts as fitting, because comparing null with a number is false.
        IEnumerable<ContentException> Fit(JsonNode? text, int longest) =>
            ((string?)text)?.Length > longest ? [Fault($"{longest} characters fit: {text}")] : [];

        string[] slots = [], shots = [];
        var places = new Dictionary<string, string>();
        var (lines, isDark) = (0, false);
        foreach (var (type, action) in Stories.InOrder(story.content["actions"]))
        {
            // An unknown action is reported once and then skipped, since HasField can answer only
            // for known types.
            if (!stories.IsAction(type))
            {
                yield return Fault($"no action is called {type}.");
                continue;
            }
            foreach (var (field, _) in action.Where(field => !stories.HasField(type, field.Key)))
                yield return Fault($"{type} has no field {field}.");
            switch (type)
            {
                case "SetTemplate":
                    var stage = (string)action["template"]!;
                    if (!stories.IsStage(stage))
                        yield return Fault($"there is no stage {stage}.");
                    (slots, shots) = ([.. stories.PartsOf(stage, "StageSlot")], [.. stories.PartsOf(stage, "StageShot")]);
                    // A new template empties the stage, so characters have to be placed again
                    // before they speak.
                    places.Clear();
                    break;
                // This case takes only slots that the stage lacks. A SetupSlot with a known slot
                // falls through to the case below, which remembers where the character stands.
                case "SetupSlot" or "ClearSlot" when !slots.Contains((string?)action["slotName"]):
                    yield return Fault($"the stage has no slot {action["slotName"]}.");
                    break;
                case "SetupSlot":
                    places[(string?)action["characterName"] ?? ""] = (string)action["slotName"]!;
                    break;
                case "TransitionShot" when !shots.Contains((string?)action["shot"]):
                    yield return Fault($"the stage has no shot {action["shot"]}.");
                    break;
                case "Dialogue":
                    // A line that stays up is a hint: it has its own limit and doesn't count
                    // towards the length of the scene.
                    var isHint = (bool?)action["staysUp"] == true;
                    lines += isHint ? 0 : 1;
                    var place = places.GetValueOrDefault((string)action["character"]!);
                    // Slots whose names begin with "away" are off the screen. Such a speaker needs
                    // an offscreenBubbleType, and anybody else must not have one.
                    var isAway = place?.StartsWith("away") == true;
                    if (place == null)
                        yield return Fault($"{action["character"]} speaks without being there.");
                    if (isAway != action.ContainsKey("offscreenBubbleType"))
                        yield return Fault($"only who is away shouts: {action["text"]}");
                    // A hint gets 60 characters wherever its speaker stands; otherwise those away
                    // or "aloft" get 60 and the others 90.
                    foreach (var fault in Fit(action["text"], isHint ? Hint : isAway || place == "aloft" ? Shout : Line))
                        yield return fault;
                    break;
                case "ShowPopup":
                    foreach (var fault in Fit(action["title"], Title)
                        .Concat(Fit(action["content"], Content)).Concat(Fit(action["button"], Button)))
                        yield return fault;
                    break;
            }
            // This looks at the dim that earlier actions left, so it must come before isDark is
            // brought up to date.
            if (isDark && stories.groups["popups"]!.AsObject().ContainsKey(type))
                yield return Fault($"{type} would open beneath the dim.");
            // A Dim action darkens the screen, and it stays dark until an action that surely
            // removes the dim. The test is on the authored names, before they are shortened for
            // the game.
            isDark = type.StartsWith("Dim") || isDark && !SurelyRemovesDim(type);
        }
        if (isDark)
            yield return Fault("the dim stays.");
        // No lines at all is fine, as in a story that only acts; 3 or 9 lines are a fault, 4 to 8
        // are not.
        if (lines is > 0 and (< ShortestScene or > LongestScene))
            yield return Fault($"a scene of {lines} lines.");
    }

    /// <summary>
    /// A highlight counts only if its target doesn't keep the dim when it is missing; otherwise the
    /// story could stay dark, so the dim is taken as still there.
    /// </summary>
    static bool SurelyRemovesDim(string type) =>
        type == "RemoveDim" || type.StartsWith("Highlight") && !LessonTarget.Get(type["Highlight".Length..]).keepsDimWhenMissing;

    // A hint is placed by its finger, and a finger alone explains nothing.
    IEnumerable<ContentException> CheckHints(Story story)
    {
        var finger = "";
        // "finger" holds the type of the action just before, if it was a finger. The empty action
        // at the end makes a finger that closes the story show up as unexplained. Of two fingers
        // in a row the first is reported.
        foreach (var (type, action) in Stories.InOrder(story.content["actions"]).Append(("", [])))
        {
            var isHint = (bool?)action["staysUp"] == true;
            if (isHint != (finger != ""))
                yield return new(story.place, "", isHint ? $"no finger comes before: {action["text"]}" : $"nobody explains {finger}.");
            finger = stories.groups["fingers"]!.AsObject().ContainsKey(type) ? type : "";
        }
    }

    IEnumerable<ContentException> CheckStarts()
    {
        var known = stories.all.Select(static story => story.name).ToHashSet();
        // A story may be started by a row or be played by another story's plotPointAssetReference;
        // one of them is enough.
        var started = stories.starts.Select(static row => row["sequence"]).ToHashSet();
        var played = stories.all.SelectMany(static story => Stories.InOrder(story.content["actions"]))
            .Select(static step => (string?)step.action["plotPointAssetReference"]).ToHashSet();
        foreach (var row in stories.starts.Where(row => !known.Contains(row["sequence"])))
            yield return new(row.place, "sequence", $"there is no {row["sequence"]}.");
        foreach (var story in stories.all.Where(story => !started.Contains(story.name) && !played.Contains(story.name)))
            yield return new(story.place, "", "nothing starts it.");
        foreach (var row in stories.starts.Where(static row => row["nextGoal"] != ""))
        {
            var season = row["data"]["season-".Length..];
            // "at" counts the goals already done, which is also the index of the next from zero:
            // after 2 goals comes the third easy goal. Past the end the row must say "none".
            var next = tables.Group("goals", "season", season)
                .Where(static goal => goal["list"] == "easyGoals").ElementAtOrDefault((int)row.Number("at"));
            var goal = next == null ? "none" : $"{next["goalTargetType"]} {next["of"]}".Trim();
            if (goal != row["nextGoal"])
                yield return new(row.place, "nextGoal", $"after {row["at"]} goals comes {goal}.");
        }
    }
}
