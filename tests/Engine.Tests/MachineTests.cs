/*
 * Tests what touches the machine: the browser, the clock, files, stored preferences and sound.
 * Several of these hang on static settings, such as the browser opener, the current clock and the
 * data folder, which the tests replace with their own.
 */
using System;
using System.IO;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class MachineTests : StageTest
{
    [Theory]
    [InlineData("https://example.org/terms", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("mailto:me", false)]
    [InlineData("terms", false)]
    public void Only_web_addresses_are_opened(string address, bool opens)
    {
        var before = Machine.openBrowser;
        Uri? opened = null;
        // Catches the address instead of opening a browser; the former opener is put back at the
        // end.
        Machine.openBrowser = uri => opened = uri;
        Assert.Equal(opens, Machine.OpenAddress(address));
        Assert.Equal(opens, opened != null);
        Machine.openBrowser = before;
    }

    [Fact]
    public void Running_time_counts_from_the_start_of_the_game()
    {
        // TickCount64 counts milliseconds since the machine started, so a clock that counts from
        // the start of the game must show less.
        var secondsSinceTheMachineStarted = Environment.TickCount64 / 1000.0;
        Clock.current = new SystemClock();
        Assert.True(Clock.monotonicSeconds < secondsSinceTheMachineStarted);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(100, false)]
    public void A_file_that_is_held_for_a_moment_is_changed_all_the_same(int refusals, bool isChanged)
    {
        void Change()
        {
            // Fails as often as the case says and then works. Five refusals must be overcome by
            // trying again; with 100 the exception comes through.
            if (refusals-- > 0)
                throw new IOException("held");
        }
        Assert.Equal(isChanged, Record.Exception(() => SafeFile.Insist(Change)) == null);
    }

    [Fact]
    public void Preferences_outlive_the_game_and_a_broken_file()
    {
        var folder = Directory.CreateTempSubdirectory("gildenrow-preferences-").FullName;
        Machine.dataFolder = folder;
        Preferences.SetText("name", "Nib \"the\" Ünder");
        Preferences.SetNumber("coins", -5);
        // Changing the folder changes the store: the other one knows no name, and going back must
        // bring the values up again, with quotes and the umlaut unharmed.
        Machine.dataFolder = folder + "/other";
        Assert.False(Preferences.Has("name"));
        Machine.dataFolder = folder;
        Assert.Equal(("Nib \"the\" Ünder", -5), (Preferences.GetText("name"), Preferences.GetNumber("coins")));

        Machine.dataFolder = folder + "/other";
        Directory.CreateDirectory(folder + "/other");
        // The JSON breaks off after the key, and reading must then give the fallback instead of
        // failing.
        File.WriteAllText(folder + "/other/preferences.json", "{ \"name\": ");
        Assert.Equal("nobody", Preferences.GetText("name", "nobody"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Sounds_take_their_time_without_a_device()
    {
        var clip = new AudioClip(1, default);
        var (once, loop, missing) = (Sounds.PlayEffect(clip), Sounds.PlayMusic(clip), Sounds.PlayEffect(null));
        Assert.False(missing.isPlaying);
        // The clip lasts one second: at .6 it still plays, at 1.2 the effect has ended and the
        // music has begun again.
        Stage.Step(.6f);
        Assert.True(once.isPlaying);
        Stage.Step(.6f);
        Assert.Equal((false, true), (once.isPlaying, loop.isPlaying));

        // Half of a one second fade leaves half the volume; at 1.1 seconds the music has stopped.
        loop.FadeOut(1);
        Stage.Step(.5f);
        Assert.Equal(.5f, loop.volume, .01f);
        Stage.Step(.6f);
        Assert.False(loop.isPlaying);
    }
}
