namespace Gildenrow.Tests;

public class ClockGuardsTests
{
    static readonly DateTime Noon = new(2027, 3, 1, 12, 0, 0);

    [Theory]
    [InlineData(0, 10, false)]      // a frame like any other
    [InlineData(-4, 10, false)]     // corrections of the clock are small
    [InlineData(-6, 10, true)]      // the player turned it back
    [InlineData(1, -7, true)]       // the last frame was past the end already, and nothing happened
    [InlineData(1, -3, false)]
    public void TravelIsMoreThanFiveSeconds(double nowAfterPrevious, double dueAfterPrevious, bool travelled) =>
        Assert.Equal(travelled, ClockGuards.HasTravelled(Noon, Noon.AddSeconds(nowAfterPrevious), Noon.AddSeconds(dueAfterPrevious)));

    [Theory]
    [InlineData(10.65, 10.7, false)]    // the first moments of a cycle that isn't whole seconds long
    [InlineData(10.9, 10.7, true)]
    public void NoCycleHasMoreLeftThanItsLength(double remaining, double cycle, bool stalled) =>
        Assert.Equal(stalled, ClockGuards.HasStalled(TimeSpan.FromSeconds(remaining), TimeSpan.FromSeconds(cycle)));

    [Theory]
    [InlineData(-5, 5, 5, false)]       // half way
    [InlineData(60, 70, 5, true)]       // begins in the future
    [InlineData(-5, -20, 0, true)]      // ended before it began
    [InlineData(-20, -10, 0, false)]    // over, to be noticed by the next tick
    public void ACycleByHandHangs(double start, double due, double remaining, bool stalled) =>
        Assert.Equal(stalled, ClockGuards.HasManualStalled(Noon.AddSeconds(start), Noon, Noon.AddSeconds(due),
            TimeSpan.FromSeconds(remaining), TimeSpan.FromSeconds(10)));
}
