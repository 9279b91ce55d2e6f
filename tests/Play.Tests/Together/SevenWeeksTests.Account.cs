namespace Gildenrow.Tests.Together;

// An account, and five days on a laptop: a fair that was begun at the desk is paid there.
public sealed partial class SevenWeeksTests
{
    string _code = "";
    bool _isOnTheLaptop;

    void SignIn()
    {
        SignInAnew();
        _code = Accounts.Account.code;
    }

    void MoveToTheLaptop()
    {
        Close();
        On("laptop");
        PlayFirstStart();
        SignInWith(_code);
        Tap("remote-choose", "LinkDeviceSuccessDialog/ok");
        Arrive();
        _isOnTheLaptop = true;
    }

    void ReturnToTheDesk()
    {
        ReopenOn("desk");
        _isOnTheLaptop = false;
    }
}
