/*
 * Drives TimerWidget with a clock that the test moves: Setup takes a function for the time left
 * and a callback for the end, and the label's text and _ends show the result.
 */
namespace Gildenrow.Tests;

public class TimerWidgetTests : StreetTest
{
    readonly Text _label;
    readonly TimerWidget _timer;
    int _ends;

    public TimerWidgetTests()
    {
        _label = new SceneObject("timer").Add<Text>();
        _timer = _label.sceneObject.Add<TimerWidget>();
    }

    [Fact]
    public void A_countdown_follows_the_clock_while_hidden_and_ends_once()
    {
        var end = Clock.utcNow.AddHours(51);
        _timer.Setup(() => end - Clock.utcNow, () => _ends++);
        Assert.Equal("2d3h", _label.text);

        _label.sceneObject.SetActive(false);
        // 51 hours less 50 hours and one minute leave 59 minutes, so the text has to follow the
        // clock across the hidden time.
        clock.Advance(50 * 3600 + 60);
        _label.sceneObject.SetActive(true);
        Assert.Equal(("59m0s", 0), (_label.text, _ends));

        clock.Advance(3600);
        Step(1, frames: 3);
        Assert.Equal(("FINISHED!", 1), (_label.text, _ends));
    }

    [Fact]
    public void A_stopped_countdown_keeps_its_text_and_one_without_time_ends_at_once()
    {
        var end = Clock.utcNow.AddSeconds(2);
        _timer.Setup(() => end - Clock.utcNow, () => _ends++);
        // Five frames of a second run past the two seconds, yet text and count stay as they were.
        _timer.ForceExpiryVisual();
        Step(1, frames: 5);
        Assert.Equal(("0m2s", 0), (_label.text, _ends));

        _timer.Setup(() => TimeSpan.Zero, () => _ends++);
        Assert.Equal(("FINISHED!", 1), (_label.text, _ends));
    }
}
