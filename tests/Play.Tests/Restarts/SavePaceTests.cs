/*
 * Counts completed local saves over stretches of game time, first after a tap, then with nobody
 * playing, after a key press and without focus.
 */
namespace Gildenrow.Tests.Restarts;

public sealed class SavePaceTests : WholeGame
{
    int _saves;

    int SavesIn(float seconds)
    {
        _saves = 0;
        Play(seconds);
        return _saves;
    }

    [Fact]
    public void A_street_is_saved_every_five_seconds_while_somebody_plays_and_else_once_a_minute()
    {
        OpenNewStreet();
        UserService.OnSaveDataComplete += Count;
        try
        {
            Tap("settings");
            // One save in five seconds makes six in thirty, or five when the stretch begins just
            // after a save.
            Assert.InRange(SavesIn(30), 5, 6);
            Play(40);
            Assert.InRange(SavesIn(180), 2, 3);

            // The first tap brings the usual pace back.
            Input.Press(Key.Escape);
            Assert.InRange(SavesIn(11), 2, 3);

            _saves = 0;
            Machine.hasFocus = false;
            Play(1);
            // Losing the focus must save at once, without waiting for the next turn.
            Assert.Equal(1, _saves);
            Assert.InRange(SavesIn(120), 1, 2);
        }
        finally
        {
            UserService.OnSaveDataComplete -= Count;
        }
    }

    void Count(GSError? error, StoreServiceType type) => _saves += type == StoreServiceType.Local ? 1 : 0;
}
