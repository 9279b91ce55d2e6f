/*
 * Runs LateAnswer through its outcomes: Give stays silent during the call itself and tells its
 * result once, after frames have passed. A hanging answer is silent for 50 frames and then follows
 * the outcome set later, while Cancels followed by Succeeds still tells "Cancels".
 */
using Outcome = Gildenrow.LateAnswer.Outcome;

namespace Gildenrow.Tests;

public class LateAnswerTests : GameTest
{
    [Theory]
    [InlineData(Outcome.Succeeds, Outcome.Fails, "yes")]
    [InlineData(Outcome.Cancels, Outcome.Succeeds, "Cancels")]
    [InlineData(Outcome.Hangs, Outcome.Succeeds, "yes")]
    [InlineData(Outcome.Hangs, Outcome.Fails, "Fails")]
    public void An_answer_comes_once_after_its_call_and_only_a_hanging_one_takes_a_later_outcome(Outcome asked, Outcome later, string told)
    {
        var answer = new LateAnswer { outcome = asked };
        List<string> heard = [];
        answer.Give(() => heard.Add("yes"), how => heard.Add(how.ToString()));
        Assert.Empty(heard);
        if (asked == Outcome.Hangs)
        {
            Step(frames: 50);
            Assert.Empty(heard);
        }
        answer.outcome = later;
        Step(frames: 5);
        Assert.Equal([told], heard);
    }
}
