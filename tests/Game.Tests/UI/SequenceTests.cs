/*
 * Tests the plain sequence queue and the one whose entries carry conditions. An entry gets a
 * callback with which it reports its end, and until then it keeps its turn. Shows makes entries
 * that record their start in _started and leave their end callback in _end, so a test decides when
 * each one finishes. Conditions are read from local variables that the tests change between
 * frames.
 */
namespace Gildenrow.Tests;

public class SequenceTests : GameTest
{
    readonly List<string> _started = [];
    readonly Dictionary<string, Action> _end = [];
    readonly SequenceManager<SequenceData> _queue = new();
    readonly ConditionalSequenceManager _waiting = new("waiting");

    /// <summary>
    /// A name that starts twice overwrites its earlier end callback, so _end holds the one from the
    /// latest start.
    /// </summary>
    SequenceStartCallback Shows(string name) => end =>
    {
        _started.Add(name);
        _end[name] = end;
    };

    void Queue(string name, MeetsSequenceConditionsCallback? condition) => _waiting.QueueSequence(new(Shows(name), condition));

    [Fact]
    public void OneRunsAtATimeAndEachSignalCountsOnce()
    {
        foreach (var name in new[] { "a", "b", "c" })
            _queue.QueueSequence(new(Shows(name)));
        Assert.Equal(["a"], _started);
        _end["a"]();
        // A repeated signal is ignored. If it counted, it would end "b", which has just started,
        // and let "c" in.
        _end["a"]();
        Assert.Equal(["a", "b"], _started);
        // Removing "b" starts "c". The late signal from "b" must then not end "c".
        _queue.RemoveCurrentSequence();
        _end["b"]();
        Assert.Equal(["a", "b", "c"], _started);
        _end["c"]();
        Assert.False(_queue.isSequenceActive);
    }

    [Fact]
    public void AHeldQueueKeepsItsCurrentEntry()
    {
        _queue.delays.SwitchOn(this);
        _queue.QueueSequence(new(Shows("a")));
        Step(frames: 3);
        // The entry already counts as active although its start callback has not run; it runs once
        // the delay is lifted and a frame has passed.
        Assert.Equal((true, 0), (_queue.isSequenceActive, _started.Count));
        _queue.delays.SwitchOff(this);
        Step();
        Assert.Equal(["a"], _started);
    }

    [Fact]
    public void AFailingEntryLetsTheNextOneIn()
    {
        // The exception is logged as one error and the turn passes on, so a broken entry does not
        // block the queue.
        _queue.QueueSequence(new(_ => throw new InvalidOperationException("broken")));
        _queue.QueueSequence(new(Shows("next")));
        Assert.Equal(["next"], _started);
        Assert.Single(errors);
    }

    [Fact]
    public void TheOldestThatMayStartsFirst()
    {
        var isOpen = false;
        Queue("a", () => isOpen);
        Queue("b", () => isOpen);
        Queue("c", () => true);
        Assert.Equal(["c"], _started);
        _end["c"]();
        Step(frames: 2);
        Assert.Equal(["c"], _started);
        // Both waiting entries may start now; "a" wins because it was queued before "b".
        isOpen = true;
        Step();
        Assert.Equal(["c", "a"], _started);
    }

    [Fact]
    public void What_is_bought_comes_before_what_waits_and_an_offer_after_it()
    {
        Queue("current", () => true);
        _waiting.QueueSequence(new(Shows("offer"), () => true) { isLast = true });
        Queue("lesson", () => true);
        // An entry marked isNext overtakes "lesson", which was queued earlier. The offer, marked
        // isLast, lets "lesson" pass although it came before it.
        _waiting.QueueSequence(new(Shows("parcel"), () => true) { isNext = true });
        foreach (var name in new[] { "current", "parcel", "lesson" })
            _end[name]();
        Assert.Equal(["current", "parcel", "lesson", "offer"], _started);
    }

    [Fact]
    public void AnEntryThatEndsWithinItsStartDoesNotSilenceTheOthers()
    {
        var (isFirstOpen, isSecondOpen) = (false, false);
        // The entry ends itself while it is being started, and does so from a frame's check
        // because its condition is false at first. The second entry must still be asked
        // afterwards.
        _waiting.QueueSequence(new(end => end(), () => isFirstOpen));
        Queue("second", () => isSecondOpen);
        isFirstOpen = true;
        Step();
        isSecondOpen = true;
        Step(frames: 2);
        Assert.Equal(["second"], _started);
    }

    [Fact]
    public void AnEntryMayLendItsTurnToOneWithAConditionAndANameIsQueuedOnce()
    {
        // The result tells whether the entry was taken: false while one of the same name is still
        // queued or running.
        bool Wait(string name) => _waiting.QueueSequence(new(Shows(name), () => true) { name = name });
        Queue("start", null);
        Queue("next", null);
        // The lent turn lets "present" start while "start" is still running, ahead of "next".
        // After that "next" has to wait until both have ended.
        _waiting.LendTurn();
        Assert.Equal((true, false), (Wait("present"), Wait("present")));
        Assert.Equal(["start", "present"], _started);
        _end["start"]();
        Assert.Equal(["start", "present"], _started);
        _end["present"]();
        _end["next"]();
        Assert.True(Wait("present"));
        Assert.Equal(["start", "present", "next", "present"], _started);
    }

    [Fact]
    public void AHeldQueueAsksAgainBeforeItOpens()
    {
        var isFree = true;
        _waiting.delays.SwitchOn(this);
        Queue("a", () => isFree);
        // The condition held when the entry was queued but no longer does when the queue opens, so
        // an earlier yes must not be kept.
        isFree = false;
        _waiting.delays.SwitchOff(this);
        Step(frames: 2);
        Assert.Empty(_started);
        isFree = true;
        Step();
        Assert.Equal(["a"], _started);
    }

    [Fact]
    public void AWaitKeepsTheQueueBusy()
    {
        _queue.QueueSequence(new(SequenceService.WaitForSecondsSequence(1)));
        _queue.QueueSequence(new(Shows("after")));
        // 0.9 seconds fall short of the wait of 1; the next 0.2 bring it to 1.1 and let the
        // following entry start.
        Step(0.9f);
        Assert.Empty(_started);
        Step(0.2f);
        Assert.Equal(["after"], _started);
    }
}
