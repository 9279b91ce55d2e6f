/*
 * Keeps two copies of one game's folder, the first with its notices cancelled and the second with
 * them scheduled. Compare then opens both copies with the same steps and sets their loads side by
 * side, first in front and then minimised.
 */
using System.IO;

namespace Gildenrow.Bench;

/// <summary>A window with all notices waiting beside one with none, at rest and minimised. It needs a display, and xdotool.</summary>
sealed class NoticesAtRest : PlayedGame
{
    static readonly string[] Steps = ["wait-for settings 60", "wait 5", "tap multi-buy"];

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            PlayToSeason(2);
            // Permission is granted before anything is scheduled, so that the notices aren't held
            // up for want of it.
            WindowNotifications.status = NotificationPermissionStatus.Authorized;
            KeepWith("none", static name => LocalNotificationService.instance.CancelNotification(name));
            // Four hours, 14,400 seconds, keep the notices ahead while the folder is written.
            KeepWith("all", static name => LocalNotificationService.instance.ScheduleNotification(name, 4 * 3600));
        }
        Compare("at rest  ", Steps);
        // Minimising comes last, as the steps before it need the window.
        Compare("minimised", [.. Steps, OpenWindow.Minimise]);
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Treats each configured notice by name and only then copies the folder, so that the copy is
    /// taken after the change.
    /// </summary>
    void KeepWith(string folder, Action<string> treatNotice)
    {
        var notices = DataManager.instance.notificationConfigurationData;
        for (var index = 0; index < notices.GetNumNotificationNames(); index++)
            treatNotice(notices.GetNthNotificationName(index));
        KeepFolder(folder);
    }

    void Compare(string state, string[] steps)
    {
        var (none, all) = (Cost("none"), Cost("all"));
        Console.WriteLine($"{state}  no notices {none:0.000} % of a core, 13 notices {all:0.000} %, {all / none:0.00} x (limit 1.05)");

        // Both folders open at the same time and with the same steps, which leaves the notices as
        // the difference.
        double Cost(string folder) => Rest(folder, _opened.AddDays(1.5), teaserSeason: 99, steps);
    }
}
