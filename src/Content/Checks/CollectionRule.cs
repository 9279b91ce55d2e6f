/*
 * Compares the arrivals that Balance has worked out with what the tables ask for: each card must
 * have one, and a person whom a shop requires must arrive no later than that shop's season. Unless
 * the tables are marked as fair, it also counts the characters for each special role.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Everybody can be won, in time for what needs them, and the three heroes of the finale are there once.</summary>
static class CollectionRule
{
    public static IEnumerable<ContentException> Check(Balance balance)
    {
        foreach (var (name, card) in balance.cards)
            if (balance.Arrival(name) == null)
                yield return new(card.row.place, "dataName", $"nobody can win {name}.");
        // A person who never arrives counts as infinitely late. Arriving in the shop's own season
        // is still in time.
        foreach (var shop in balance.tables["active-businesses"])
            if (shop["requiredCharacter"] is not "" and var person && (balance.Arrival(person) ?? int.MaxValue) > shop.Number("season"))
                yield return new(shop.place, "requiredCharacter", $"{person} comes too late.");
        if (balance.tables.isFair)
            yield break;
        // Both a missing hero and a doubled one are faults, hence the test for any length but 1.
        foreach (var hero in Enum.GetNames<SpecialCharacter>().Except([nameof(SpecialCharacter.None)]))
            if (balance.tables.Group("characters", "specialCharacter", hero) is { Length: not 1 } rows)
                yield return new("characters.csv", "specialCharacter", $"{hero} is there {rows.Length} times.");
    }
}
