namespace Gildenrow;

/// <summary>The waits of the lessons. Other presentations come only after a lesson, so a wait has a limit, and ends its lesson there.</summary>
public static class PlotPointWaits
{
    /// <summary>Seconds for what comes by itself, and for what the player has to do.</summary>
    public const float Patience = 30, PlayersPatience = 120, NoLimit = 0;

    /// <summary>So long after the last touch or key somebody still looks at the game.</summary>
    const float PresenceSeconds = 15;

    public static IEnumerator For(this IPlotPointDelegate plotPoint, Func<bool> condition, float patience = Patience) =>
        Watch(plotPoint, condition, patience);

    /// <summary>Lets the player use the live game until something has happened.</summary>
    /// <param name="place">The screen where the player does it, if any. Leaving that screen puts the lesson off.</param>
    public static IEnumerator ForPlayer(this IPlotPointDelegate plotPoint, Func<bool> hasHappened, ScreenID place = ScreenID.None,
        float patience = PlayersPatience)
    {
        var wasThere = false;
        return plotPoint.Meanwhile(Watch(plotPoint, () => hasHappened() || HasLeft(), patience));

        bool HasLeft()
        {
            var isThere = place != ScreenID.None && ScreenManager.instance.currentScreenID == place;
            wasThere |= isThere;
            if (!wasThere || isThere)
                return false;
            // Whoever comes back to the street finds the finger where it was.
            plotPoint.PutAside(place == ScreenID.Map ? 0 : PlotPointDialog.SecondsOfPeace);
            return true;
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

    static IEnumerator Watch(IPlotPointDelegate plotPoint, Func<bool> condition, float patience)
    {
        var left = patience > NoLimit ? patience : float.PositiveInfinity;
        while (!condition())
        {
            if (left <= 0)
            {
                plotPoint.Abandon();
                yield break;
            }
            yield return null;
            // Who went away for a while finds the lesson where it was.
            if (FrameTime.now - Input.lastUse < PresenceSeconds)
                left -= FrameTime.delta;
        }
    }
}
