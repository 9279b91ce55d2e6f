using System;

namespace Gildenrow.Server;

/// <summary>A span of time that comes back at fixed intervals, as fairs, weekend offers and sales do. All times are UTC.</summary>
sealed record Recurrence(DateTime first, TimeSpan every, TimeSpan lasts)
{
    /// <param name="number">Counted from the first turn, which is 0; earlier ones are negative.</param>
    public readonly record struct Turn(int number, DateTime start, DateTime end);

    public Turn this[int number]
    {
        get
        {
            var start = first.AddTicks(every.Ticks * number);
            return new(number, start, start + lasts);
        }
    }

    public static Recurrence Weekly(DateTime first, int days) => new(first, TimeSpan.FromDays(7), TimeSpan.FromDays(days));

    public Turn LastBegun(DateTime time)
    {
        var (turns, rest) = Math.DivRem((time - first).Ticks, every.Ticks);
        return this[(int)(rest < 0 ? turns - 1 : turns)];
    }

    /// <summary>None between two turns.</summary>
    public Turn? Running(DateTime time) => LastBegun(time) is var turn && time < turn.end ? turn : null;

    /// <summary>The place in a list that the turn of this number takes: the list begins again at its end.</summary>
    public static int PlaceOf(int number, int count) => (number % count + count) % count;
}
