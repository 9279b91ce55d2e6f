/*
 * Splits the goals by season and list, and checks each list from top to bottom as a player would
 * go through it. Two things carry over from goal to goal: the number of goals before the current
 * one, and the people already won, which the Newcomer keeps. The order of rows in the table
 * therefore matters, and moving a goal can make it or a later one fail. One goal can yield a fault
 * each for its subject, its number and its reward.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Each goal is about something that its season has, can be reached by then, and pays one reward.</summary>
static class GoalRule
{
    public static IEnumerable<ContentException> Check(Balance balance) =>
        balance.tables["goals"].GroupBy(static goal => (season: (int)goal.Number("season"), list: goal["list"]))
            .SelectMany(list => new GoalList(balance, list.Key.season).Check(list));

    sealed class GoalList(Balance balance, int season)
    {
        /// <summary>
        /// Belongs to this one list, so people won in another list of the season aren't recorded
        /// here.
        /// </summary>
        readonly Newcomer _newcomer = new(balance, season);
        readonly Row[] _street = balance.tables.Group("active-businesses", "season", season.ToString());

        public IEnumerable<ContentException> Check(IEnumerable<Row> goals)
        {
            // The index of a goal equals the number of goals before it: 0 for the first of the
            // list.
            foreach (var (done, goal) in goals.Index())
            {
                if (SubjectFault(goal, done) is { } subject)
                    yield return new(goal.place, "of", subject);
                if (NumberFault(goal, done) is { } number)
                    yield return new(goal.place, "number", number);
                if (RewardFault(goal) is { } reward)
                    yield return new(goal.place, "reward", reward);
                // Recorded only after the goal's own checks, so that its reward is judged by what
                // earlier goals gave.
                if (goal["rewardCharacter"] is not "" and var person)
                    _newcomer.Win(person);
            }
        }

        /// <summary>
        /// What the "of" cell must name depends on the field listed for the goal's type. No field
        /// means that the cell must be empty, a crate field is accepted without a lookup, a
        /// character field needs a known card, and anything else must be a shop on this season's
        /// street.
        /// </summary>
        string? SubjectFault(Row goal, int done)
        {
            var of = goal["of"];
            var field = balance.tables.Find("goal-fields", "goalTargetType", goal["goalTargetType"])?["of"];
            if (field == null)
                return $"there is no goal \"{goal["goalTargetType"]}\".";
            var shop = _street.FirstOrDefault(shop => shop["businessData"] == of);
            var isThere = field == ""
                ? of == ""
                : field.Contains("crate") || (field.Contains("character") ? balance.cards.ContainsKey(of) : shop != null);
            if (!isThere)
                return $"season {season} has no \"{of}\".";
            // A shop with autoCollectMinimumGoal 3 can be automated from the fourth goal on, when
            // 3 are done; as the third goal it is a fault.
            return goal["goalTargetType"] == "PurchaseAutoCollectForBusiness"
                && (shop!["canAutoCollect"] != "true" || shop.Number("autoCollectMinimumGoal") > done)
                ? $"{of} can't be automated by then." : null;
        }

        string? NumberFault(Row goal, int done)
        {
            // Counts only cards from earlier seasons: one that arrives in season 3 counts from
            // season 4 on. A card that never arrives has no season to compare and isn't counted.
            int Here(string kind) => balance.cards.Count(card => card.Value.kind == kind && balance.Arrival(card.Key) < season);
            // The first case that fits decides, so a goal for too many shops is reported for their
            // number even if its level is too low as well.
            return goal["goalTargetType"] switch
            {
                "HaveBusinessesAtCustomerLevel" when goal.Number("number") > _street.Length => "there aren't so many shops.",
                "UpgradeCharactersToLevel" when goal.Number("number") > Here("Character") => "there aren't so many people.",
                "CollectFromRepeaters" when Here("Repeater") == 0 => "nobody has a repeater yet.",
                "CollectDynamicIdleCurrency" when done == 0 => "nobody has an income yet.",
                // A business that isn't built counts as level 1, so such a goal would be met from the start.
                "HaveBusinessesAtCustomerLevel" or "HaveBusinessAtCustomerLevel" when goal.Number("amount") < 2 =>
                    "every shop has that level.",
                _ => null,
            };
        }

        string? RewardFault(Row goal)
        {
            var hasMoney = goal["rewardCurrency"] != "None";
            // Counts how many of the four kinds of reward are set; none is as wrong as two.
            if (new[] { goal["rewardCharacter"] != "", goal["rewardCrate"] != "", goal["rewardAsset"] != "", hasMoney }.Count(static has =>
                has) != 1)
                return "it needs one reward.";
            // Only money and assets need an amount. A crate or a person is a reward without one.
            if ((hasMoney || goal["rewardAsset"] != "") && goal["rewardAmount"] is "" or "0"
                && goal["rewardCrate"] == "" && goal["rewardCharacter"] == "")
                return "the reward is nothing.";
            if (goal["rewardCrate"] != "" && _newcomer.FindsTooLittleIn(goal["rewardCrate"]))
                return $"{goal["rewardCrate"]} can be too empty.";
            // The answer depends on the people won so far in this list, so the same reward can
            // pass in one place and fail in a later one.
            return goal["rewardCharacter"] != ""
                && !_newcomer.CanWin(goal["rewardCharacter"]) ? $"{goal["rewardCharacter"]} comes later, or is there already." : null;
        }
    }
}
