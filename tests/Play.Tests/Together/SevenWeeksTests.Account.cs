namespace Gildenrow.Tests.Together;

// An account, and three days on another device in the middle of a fair and a pass.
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
