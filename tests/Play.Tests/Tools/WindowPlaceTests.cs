using Gildenrow.Desktop;
using SDL;

namespace Gildenrow.Tests.Tools;

public sealed class WindowPlaceTests
{
    const int Bar = 20;

    static readonly SDL_Rect Room = new() { w = 1920, h = 1080 };

    [Theory]
    [InlineData("690 67 540 960", 1, 1, "690 67 540 960")]
    [InlineData("1600 400 540 960", 1, 1, "1600 400 540 960")] // pushed over the edge by the player
    [InlineData("690 67 1080 1920", 2, 1, "690 67 540 960")]
    [InlineData("690 67 540 960", 1, 1.25f, "690 20 596 1060")]
    [InlineData("690 67 540 960", 1, 1.25f, "690 96 554 984", 96)] // panels that no program is told of
    [InlineData("1380 300 540 640", 1, 1.5f, "1110 120 810 960")]
    [InlineData("100 67 3000 2000", 1, 1, "100 20 1590 1060")]
    public void A_window_keeps_its_share_of_a_screen_of_another_scale_as_far_as_there_is_room(
        string area, float scale, float itsScale, string expected, int leastTaken = 0) =>
        Assert.Equal(Area(expected), Place(area, scale).FitInto(Room, itsScale, leastTaken).area);

    [Theory]
    [InlineData("1800 400 540 960", 2560, "1380 120 540 960")] // a larger screen
    [InlineData("1800 400 540 960", -1, "1380 120 540 960")] // one that was switched off
    [InlineData("1800 400 800 1300", 1920, "1800 400 800 1300")] // the same one, where the player made it higher than the room
    [InlineData("1800 400 800 1300", 1920, "1314 96 606 984", 96)] // the same one, whose panels no program is told of
    public void A_window_is_pulled_back_over_the_edge_only_of_another_screen(string area, int width, string expected, int leastTaken = 0)
    {
        var screen = width < 0 ? WindowPlace.Gone : (width, width * 9 / 16);
        Assert.Equal(Area(expected), (Place(area, 1) with { screen = screen }).FitInto(Room, 1, leastTaken).area);
    }

    [Fact]
    public void A_window_that_had_no_room_to_grow_comes_back_to_its_old_size()
    {
        var back = Place("690 67 540 960", 1).FitInto(Room, 1.25f).FitInto(Room, 1.5f).FitInto(Room, 1);
        Assert.Equal((540, 960), (back.area.w, back.area.h));
    }

    static WindowPlace Place(string area, float scale) => new(Area(area), Bar, scale, isMaximised: false);

    static SDL_Rect Area(string text) =>
        text.Split(' ').Select(int.Parse).ToArray() is [var x, var y, var w, var h] ? new SDL_Rect { x = x, y = y, w = w, h = h } : default;
}
