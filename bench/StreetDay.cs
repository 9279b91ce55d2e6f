/*
 * Automates the shops of the current season in a game of its own, then times 86400 seconds of
 * play. The steps of the setup depend on each other: the data folder is switched to a temporary
 * one before the game is made, and the user's businesses are there only after the reset to the
 * chosen season. The game is made once, so each measured day goes on from where the last one
 * ended.
 */
using System.IO;
using BenchmarkDotNet.Attributes;

namespace Gildenrow.Bench;

/// <summary>A day of ten automated shops, every cycle ended by its trigger. It has to stay below 100 ms.</summary>
[MemoryDiagnoser]
public class StreetDay
{
    const int LastSeason = 8;

    BareGame _game = null!;

    [GlobalSetup]
    public void Open()
    {
        MainThread.Claim();
        Stage.Clear();
        Machine.dataFolder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName + "/";
        Checkout.OpenContent();
        _game = new BareGame(new ManualClock(new DateTime(2027, 1, 4)));
        UserDataService.instance.ResetOnAscension(LastSeason);
        AutomateStreet();
    }

    internal static void AutomateStreet()
    {
        var user = UserData.current!;
        user.idleCurrency = 1e30;
        var street = SeasonService.instance.currentSeasonData!;
        // The user may also hold shops that this season's street doesn't have; those have no
        // active data and are left alone.
        foreach (var business in user.businesses!.Where(business => street.GetActiveBusinessData(business.businessData!) != null))
        {
            if (business.purchased)
                business.Build(true);
            else
                business.Purchase();
            business.PurchaseAutoCollect();
        }
    }

    [Benchmark]
    public void Day() => _game.Play(86400);
}
