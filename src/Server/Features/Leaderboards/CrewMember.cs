/*
 * Joins a persona with its figures and writes both as one entry of a board, in the same form for
 * players and townsfolk.
 */
using System;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Who sits on a seat: a player or one of the townsfolk.</summary>
sealed record CrewMember(Persona persona, Figures figures)
{
    /// <summary>
    /// Halves round to the even number: a bonus of 2.5 becomes 2.
    /// </summary>
    public JsonObject ToJson() => new()
    {
        ["name"] = persona.name,
        ["externalName"] = "",
        ["avatarUrl"] = persona.avatarUrl,
        ["uid"] = persona.uid,
        ["cashPerSecond"] = figures.rate,
        ["lifeTimeCashEarned"] = figures.score,
        ["updatedAt"] = Dates.Ticks(figures.updated),
        ["adBonusEndTime"] = Dates.Ticks(figures.bonusEnd),
        ["adBonusValue"] = (int)Math.Round(figures.bonusValue),
    };
}
