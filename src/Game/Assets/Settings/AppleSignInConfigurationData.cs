/*
 * Holds the switch for signing in with Apple, on by default, and the button texts for before and
 * after.
 */
namespace Gildenrow;

public class AppleSignInConfigurationData : DataAsset
{
    bool _appleSignInEnabled = true;
    string _signInWithAppleButtonText = "";
    string _signedInWithAppleButtonText = "";

    public bool AppleSignInEnabled => _appleSignInEnabled;
    public string SignInWithAppleButtonText => _signInWithAppleButtonText;
    public string SignedInWithAppleButtonText => _signedInWithAppleButtonText;
}
