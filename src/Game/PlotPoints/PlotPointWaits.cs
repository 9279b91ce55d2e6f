namespace Gildenrow;

/// <summary>The waits of the lessons. The game isn't saved while one runs, so a wait has a limit, and ends its lesson there.</summary>
public static class PlotPointWaits
{
    /// <summary>Seconds for what comes by itself, and for what the player has to do.</summary>
    public const float Patience = 30, PlayersPatience = 120, NoLimit = 0;

    public static IEnumerator For(this IPlotPointDelegate plotPoint, Func<bool> condition, float patience = Patience) =>
        Watch(plotPoint, condition, patience, isGivenUp: static () => false);

    /// <summary>Lets the player use the live game until something has happened.</summary>
    /// <param name="place">The screen where the player does it, if any. Leaving that screen ends the lesson.</param>
    public static IEnumerator ForPlayer(this IPlotPointDelegate plotPoint, Func<bool> hasHappened, ScreenID place = ScreenID.None,
        float patience = PlayersPatience)
    {
        var wasThere = false;
        return plotPoint.Meanwhile(Watch(plotPoint, hasHappened, patience, HasLeft));

        bool HasLeft()
        {
            var isThere = place != ScreenID.None && ScreenManager.instance.currentScreenID == place;
            wasThere |= isThere;
            return wasThere && !isThere;
        }
    }

    /// <summary>Lets the player use the live game while something is waited for.</summary>
    public static IEnumerator Meanwhile(this IPlotPointDelegate plotPoint, IEnumerator wait)
    {
        plotPoint.ignoreTaps = true;
        try
        {
            yield return wait;
        }
        finally
        {
            plotPoint.ignoreTaps = false;
        }
    }

    static IEnumerator Watch(IPlotPointDelegate plotPoint, Func<bool> condition, float patience, Func<bool> isGivenUp)
    {
        var end = patience > NoLimit ? FrameTime.now + patience : float.PositiveInfinity;
        while (!condition())
        {
            if (isGivenUp() || FrameTime.now >= end)
            {
                plotPoint.Abandon();
                yield break;
            }
            yield return null;
        }
    }
}
