/*
 * Gives the sign-in, sign-out and achievement calls of BackendServiceCallManager their routes,
 * which code outside the class can only read.
 */
namespace Gildenrow;

public sealed partial class BackendServiceCallConfiguration
{
    string _signInRoute = "", _signOutRoute = "", _getAchievementsRoute = "", _addAchievementRoute = "";

    public string signInRoute => _signInRoute;
    public string signOutRoute => _signOutRoute;
    public string getAchievementsRoute => _getAchievementsRoute;
    public string addAchievementRoute => _addAchievementRoute;
}
