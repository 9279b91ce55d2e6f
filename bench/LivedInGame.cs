/*
 * Brings a played game to its last season with an automated street, and plays short sittings in it
 * through a Hand that taps what it finds. Derived benchmarks call PlayToLateGame once and then
 * PlayASitting as often as they like; both end by going home, so each sitting starts from the
 * street.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Bench;

/// <summary>A game in its last season with everything switched on, and a player who tries whatever can be pressed.</summary>
abstract class LivedInGame : PlayedGame
{
    const int LastSeason = 9, TapsOfASitting = 40, CustomersOfABusiness = 100;

    readonly Hand _hand;

    /// <summary>
    /// The hand lets time pass through the game's own script runner.
    /// </summary>
    protected LivedInGame() => _hand = new Hand(seconds => Run($"wait {seconds}"));

    protected override bool isAsShipped => true;

    protected void PlayToLateGame()
    {
        // The season comes first, since the user and the businesses changed below are taken from
        // the game as it then stands.
        PlayToSeason(LastSeason);
        var user = UserData.current!;
        user.playerProfileName = "Pepperpot7";
        user.havePromptedForGameServiceLogin = true;
        StreetDay.AutomateStreet();
        foreach (var business in user.businesses!)
            business.AddCustomers(CustomersOfABusiness, 0);
        Run("wait 10");
        GoHome();
    }

    protected void PlayASitting()
    {
        Run("wait 2");
        GoHome();
        // Takes the first target still left, or just waits if there is none. Forty taps with 0.4
        // seconds each make 16 game seconds.
        for (var tap = 0; tap < TapsOfASitting; tap++)
        {
            // The settings could delete the street.
            if (_hand.Targets().Where(static target => !target.path.EndsWith("/settings")).ToList() is [var target, ..])
                _hand.Tap(target);
            Run("wait 0.4");
        }
        GoHome();
    }

    void GoHome()
    {
        if (!_hand.GoHome())
            throw new InvalidOperationException("The way back to the street wasn't found: " + string.Join("; ", _hand.steps.TakeLast(9)));
        // Cleared after each return, so that the list doesn't grow over many sittings and the
        // message above shows just the steps since the last one.
        _hand.steps.Clear();
    }
}
