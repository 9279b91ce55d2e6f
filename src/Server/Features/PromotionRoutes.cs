/*
 * Works out which offers a player sees now, from the authored promotions, the clock and the flags,
 * and handles claims from the web shop. Season answers for one season or fair, while OfWeekend and
 * OfFair each give one campaign or null. All of these take their offers through Offers and pass
 * them to Complete, which clones them before anything is changed. Repeaters and Claim read the
 * authored file directly, so the "offers" flag doesn't touch them.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Offers, the subscription and the web shop. Offers are rules on the clock and store nothing.</summary>
static class PromotionRoutes
{
    const string SubscriptionFlag = "subscription", OffersFlag = "offers";
    /// <summary>
    /// Weekend offers count up from 9000 by place and season offers use 100 times the season plus
    /// the place. The ids stay apart while there are at most 100 weekend offers and seasons stay
    /// below 90.
    /// </summary>
    const int FirstWeekendId = 9000, FairCampaignId = 9100;

    // So that what it sells can still be used.
    static readonly TimeSpan BeforeTheClose = TimeSpan.FromHours(1);

    // From Friday evening to Monday evening.
    static readonly Recurrence Weekends = Recurrence.Weekly(new(2025, 1, 3, 18, 0, 0, DateTimeKind.Utc), days: 3);

    public static Feature feature => new()
    {
        routes =
        [
            new("promotions/season", Caller.Player, Season),
            new("promotions/global", Caller.Anybody, static call => new() { ["main"] = OfWeekend(call), ["event"] = OfFair(call) }),
            new("store/repeaters", Caller.Player, Repeaters),
            new("webshop/claim", Caller.Session, Claim),
        ],
        commands =
        [
            new("offers", "on|off", "runs the season's offers and the campaigns, or withdraws them",
                static (database, words) => database.SetFlag(OffersFlag, words[0])),
            new("subscription", "on|off", "offers the subscription, or withdraws it",
                static (database, words) => database.SetFlag(SubscriptionFlag, words[0])),
        ],
    };

    /// <summary>
    /// Only "off" withdraws the offers; an unset flag leaves them running. Lookups in the empty
    /// object give null, which the callers treat as nothing to offer.
    /// </summary>
    static JsonObject Offers(Call call) => call.database.Flag(OffersFlag) == "off" ? [] : call.authored["promotions"];

    /// <summary>
    /// The call counts seasons from 0 and the file from 1: seasonIndex 2 reads season "3". An
    /// unknown season or fair gets an empty list, not a refusal.
    /// </summary>
    static JsonObject Season(Call call)
    {
        var authored = Offers(call);
        JsonNode[] offers = [];
        if (call["contentId"] != "MainGame")
        {
            if (FairCalendar.Of(call).Find(call["contentId"]) != null)
                offers = [.. List(authored["fair"]).Select((offer, place) => Complete(offer!, place + 1, "event"))];
        }
        else if (int.TryParse(call["seasonIndex"], CultureInfo.InvariantCulture, out var index)
            && authored["seasons"]?[$"{index + 1}"] is JsonObject season)
            offers = [.. List(authored["seasonRules"]).Select((rule, place) => OfSeason(rule!, season, index + 1, place + 1))];
        return new() { ["promos"] = new JsonArray(offers) };
    }

    static JsonObject OfSeason(JsonNode rule, JsonObject season, int number, int place)
    {
        // The rule is filled in as JSON text: with "hero" set to "Ada" in the season, each {hero}
        // becomes Ada. Nothing is escaped, so the season's values must be texts without quotes or
        // backslashes.
        var text = season.Aggregate(rule.ToJsonString().Replace("{season}", $"{number}"),
            static (filled, word) => filled.Replace($"{{{word.Key}}}", (string?)word.Value));
        // The second rule of season 3 gets the id 302, so a season has room for 99 rules.
        var offer = Complete(JsonNode.Parse(text)!, 100 * number + place, "main");
        if (place == 1 && season["lesson"] is { } lesson)
            offer["promoPlotPointIntro"] = (string?)lesson;
        return offer;
    }

    static JsonObject? OfWeekend(Call call)
    {
        var offers = List(Offers(call)["weekends"]);
        if (offers.Count == 0 || Weekends.Running(call.now) is not var (week, start, end))
            return null;
        // The week picks the offer. If the player's season is too early for it, the first one
        // stands in, and if that is too late as well there is none. So the first should have the
        // lowest fromSeason.
        var (place, season) = (Recurrence.PlaceOf(week, offers.Count), Saves.SeasonNumber(call.database, call.asker.street));
        if (season < (int)offers[place]!["fromSeason"]!)
            place = 0;
        return season < (int)offers[place]!["fromSeason"]! ? null
            : Campaign(Complete(offers[place]!, FirstWeekendId + place, "main"), week, start, end);
    }

    static JsonObject? OfFair(Call call)
    {
        if (Offers(call)["fairCampaign"] is not { } offer || FairCalendar.Of(call).Running(call.now) is not { } run)
            return null;
        // Noon on the Saturday on or after the opening: from a Wednesday (3) that is 6 - 3 = 3
        // days on. A fair that closes by 13:00 that Saturday never shows the campaign, as its end
        // isn't after its start.
        var start = run.opens.Date.AddDays(DayOfWeek.Saturday - run.opens.DayOfWeek).AddHours(12);
        var end = run.closes - BeforeTheClose;
        return call.now < start || call.now >= end ? null
            : Campaign(Complete(offer, FairCampaignId, "event"), run.number, start, end);
    }

    /// <summary>
    /// Writes into the offer it is given, so it must get a clone from Complete. The promoId numbers
    /// the week or the fair, while promoUniqueId names the offer.
    /// </summary>
    static JsonObject Campaign(JsonObject offer, int number, DateTime start, DateTime end)
    {
        (offer["promoId"], offer["dateStart"], offer["dateEnd"]) = (number, Dates.Text(start), Dates.Text(end));
        return offer;
    }

    // The game needs every key of every item; the file leaves out what is empty.
    static JsonObject Complete(JsonNode authored, int id, string gameType)
    {
        var offer = authored.DeepClone().AsObject();
        // This is the clone's own array, so the changes below reach the offer. Without a
        // contentsList it is a loose empty one and the count becomes 0.
        var goods = List(offer["contentsList"]);
        offer["promoUniqueId"] = id;
        offer["mainItemCount"] ??= goods.Count;
        foreach (var item in goods)
        {
            // The game type is always overwritten, but the three texts are filled in only where
            // the file has none.
            item!["gameType"] = gameType;
            foreach (var key in new[] { "cardType", "dataId", "displayName" })
                item[key] ??= "";
        }
        return offer;
    }

    static JsonArray List(JsonNode? node) => node as JsonArray ?? [];

    static JsonObject Repeaters(Call call) => call.database.Flag(SubscriptionFlag) == "off" ? Call.Refuse("FEATURE_KILLED")
        : new() { ["repeaterConfigurations"] = call.authored["promotions"]["repeaterConfigurations"]?.DeepClone() };

    static JsonObject Claim(Call call)
    {
        if (call.authored["promotions"]["webshop"]?[call["sku"]] is not { } gift)
            return Call.Refuse("MISSING_PARAMETERS");
        var uid = call.player!.uid;
        // The key joins sku and uid, so players who claim the same sku don't share one. The reply
        // is empty whatever GiveOnce did.
        Gifts.GiveOnce(call.database, uid, $"webshop-{call["sku"]}-{uid}", gift.AsObject());
        return [];
    }
}
