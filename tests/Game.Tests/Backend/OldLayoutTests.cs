/*
 * Loads through LegacyBackendServicesWrapper from a scripted reply and checks that either the
 * object or an error comes back.
 */
namespace Gildenrow.Tests;

/// <summary>A save that the server still keeps in the layout of older builds.</summary>
public class OldLayoutTests : BackendTest
{
    /// <summary>
    /// A null object, an unknown type and missing user data are all answers in the wrong format;
    /// only a server that can't be reached gives LoadFailed.
    /// </summary>
    [Theory]
    [InlineData("""{"success":1,"userData":{"~type":"GSObject","~guid":"1","cash":5.0}}""", null)]
    [InlineData("""{"success":1,"userData":{"~null":true}}""", GSErrorType.UnexpectedFormat)]
    [InlineData("""{"success":1,"userData":{"~type":"Stranger","~guid":"1"}}""", GSErrorType.UnexpectedFormat)]
    [InlineData("""{"success":1}""", GSErrorType.UnexpectedFormat)]
    [InlineData(null, GSErrorType.LoadFailed)]
    public void ItIsReadOrRefused(string? reply, GSErrorType? expected)
    {
        answer = reply;
        (GSObject? root, GSError? error)? result = null;
        new LegacyBackendServicesWrapper().Load((root, error) => result = (root, error));
        Step(0.5f, 10);
        // If the callback never came, result is still null and Value throws, which fails the test.
        Assert.Equal(expected, result!.Value.error?.type);
        Assert.Equal(expected == null ? 5 : null, result.Value.root?.GetProperty<double>("cash"));
    }
}
