/*
 * Checks that the canvas starts on a whole pixel: in 877 by 800 a centred 9:16 canvas would start
 * at 213.5, and 213 is expected.
 */
using Gildenrow.Desktop;

namespace Gildenrow.Tests.Tools;

public sealed class CanvasFitTests
{
    [Theory]
    [InlineData(877, 800, 213)]
    [InlineData(1920, 1200, 622)]
    [InlineData(3840, 2160, 1312)]
    public void A_canvas_lies_on_whole_pixels_or_its_letters_are_ragged(int width, int height, float left) =>
        Assert.Equal(left, CanvasFit.Into(width, height).corner.X);
}
