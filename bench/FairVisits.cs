/*
 * Plays one game to the fourth season, keeps copies of its folder, and makes a hundred trips to
 * the fair and back to see what memory stays. Then the game is closed and the copies are opened in
 * turn at chosen times, to compare the load of a town without the event, with its countdown and at
 * the fair.
 */
using System.IO;

namespace Gildenrow.Bench;

/// <summary>What the fair costs: memory over a hundred trips, and a window at rest beside a town without it. It needs a display.</summary>
sealed class FairVisits : PlayedGame
{
    const int Trips = 100;

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            PlayToSeason(4);
            KeepFolder("plain");
            KeepFolder("countdown");
            // The first trip may load things that stay for good, so memory is counted from after
            // it. The loop starts at 1 and adds the other 99.
            Trip();
            KeepFolder("fair");
            var first = GC.GetTotalMemory(true);
            for (var trip = 1; trip < Trips; trip++)
                Trip();
            var grown = (GC.GetTotalMemory(true) - first) / 1e6;
            Console.WriteLine($"{Trips} trips               {grown:0.00} MB more than after the first (limit 5)");
        }
        // This and the countdown start from copies taken at the same point; opening time, teaser
        // season and awaited button differ.
        var plain = Rest("plain", _opened.AddDays(1.5), teaserSeason: 99, "wait-for settings 60", "wait 5", "tap multi-buy");
        var countdown = Rest("countdown", _opened.AddHours(10), teaserSeason: 1, "wait-for fair-countdown 60", "wait 5", "tap multi-buy");
        var fair = Rest("fair", _opened, teaserSeason: 1, "wait-for fair-enter 60", "wait 5", "tap fair-enter", "wait 1",
            "tap start", "wait 3", "tap multi-buy");
        Console.WriteLine($"town without an event   {plain:0.0} % of a core");
        Console.WriteLine($"town with the countdown {countdown:0.0} %, {countdown / plain:0.00} x (limit 1.1)");
        Console.WriteLine($"at the fair             {fair:0.0} %, {fair / plain:0.00} x (limit 1.1)");
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Ends in the permanent town, where the next trip has to begin.
    /// </summary>
    void Trip()
    {
        EventController.instance.ForceLoadEvent();
        Wait(UserData.Content.TimeLimitedEvent);
        EventController.instance.ForceLeaveEvent();
        Wait(UserData.Content.Permanent);
    }

    void Wait(UserData.Content expected)
    {
        Run("wait 3");
        ScreenManager.instance.CloseAllDialogs();
        // Without this check a trip that never happened would pass as one that leaves no memory
        // behind.
        if (UserDataService.instance.contentMode != expected)
            throw new InvalidOperationException($"The way to {expected} is blocked.");
    }
}
