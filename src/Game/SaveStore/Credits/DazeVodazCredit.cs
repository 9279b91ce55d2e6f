/*
 * Pays hard currency and names it in the reports by the credit's source. The source has to be
 * known before Initialize, which picks the amount by it, and Give uses it again to choose the
 * report names. The email signup gift also sets a flag on the current user, which isValid reads to
 * refuse a second one.
 */
namespace Gildenrow;

/// <summary>Daze coins. Some sources have their own amount and their own place in the reports.</summary>
public sealed class DazeVodazCredit : Credit
{
    const string EmailSignup = "emailsignup";
    const string TrialPay = "trialPay";

    double _amount;

    static OneTimeOffersState offers => UserData.current!.oneTimeOffersState;

    public double amount => _amount;
    public override int priority => 1;
    public override bool isValid => _amount > 0 && !(source == EmailSignup && offers.emailSignupCreditReceived);

    /// <summary>
    /// For the email signup the amount comes from the store configuration and the JSON value is
    /// ignored.
    /// </summary>
    public override void Initialize(JsonData jsonData) =>
        _amount = source == EmailSignup ? DataManager.instance.storeConfigurationData.freeOfferEmailSignupAmount : (double)jsonData;

    public override void Give(UserData userData)
    {
        switch (source)
        {
            case TrialPay:
                Vantry.Instance.SendEvent(new ZRWActionEvent("Offer", "Trialpay"));
                Add("Offer", "Trialpay");
                break;
            case EmailSignup:
                Add("Incent", "email");
                offers.emailSignupCreditReceived = true;
                break;
            default:
                Add("Credit", source);
                break;
        }
    }

    void Add(string reportedSource, string subSource) =>
        UserDataService.instance.AddCurrency(UserData.Currency.DazeVodaz, _amount, new(reportedSource, subSource));

    public override Sprite? GetCreditIcon() => DataManager.instance.coreConfigurationData.hardCurrencySettings?.creditIcon;

    public override string GetCreditText() => AmountText(_amount);
}
