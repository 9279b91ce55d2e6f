/*
 * Takes a name through typing, checking and changing. Setup must come before any input, since it
 * supplies the checker, the changer and the text handlers; Open calls it when the dialog is ready.
 * Each edit withdraws the last verdict and restarts a pause, after which HandleEditingEnded tests
 * the text locally and then asks the checker. Show paints the verdict and enables the change
 * button for an accepted name. A press hands that name to NameChanger, whose answer closes the
 * dialog or unlocks the field again.
 */
using System.Text;

namespace Gildenrow;

/// <summary>Lets the player type a name, checks it when the typing ends or pauses, and changes it.</summary>
public sealed class ProfileNameChangeDialog : DialogBase
{
    const double SecondsOfPause = 0.6;

    Text _headerText = null!, _changeNameButtonText = null!, _feedbackText = null!;
    InputField _inputField = null!;
    Button _changeNameButton = null!;
    SceneObject _exitButton = null!, _actionableGlow = null!, _priceIcon = null!, _acceptedText = null!;
    Box _feedbackOutline = null!;
    LoadingApprovalIcon _loadingApprovalIcon = null!;

    BackendAllowedNameChecker? _allowedNameChecker;
    NameChanger? _nameChanger;
    RoutineHandle? _pause;
    /// <summary>
    /// _newName is the last text that passed the local tests and went to the checker. _currentName
    /// is kept for reopening the dialog after a purchase.
    /// </summary>
    string _newName = "", _currentName = "";
    bool _forcedChange, _isChanging;

    public event Action<string>? onNameChanged;

    enum Verdict { None, Waiting, Accepted, Declined }

    public static void Open(bool forceChange, string currentName, Action<ProfileNameChangeDialog>? onReady = null) =>
        ScreenManager.instance.ShowDialogAsync<ProfileNameChangeDialog>(nameof(ProfileNameChangeDialog), true, false, dialog =>
        {
            dialog.Setup(new(), new(), forceChange, currentName);
            onReady?.Invoke(dialog);
        });

    /// <param name="forceChange">There is no way out but a name, unless the server fails.</param>
    public void Setup(BackendAllowedNameChecker nameChangeRequester, NameChanger nameChanger, bool forceChange, string currentName)
    {
        (_allowedNameChecker, _nameChanger, _forcedChange, _currentName) = (nameChangeRequester, nameChanger, forceChange, currentName);
        var (texts, cost) = (UILocalizationSettings.main, nameChanger.GetCost());
        // A cost wins over forceChange: at cost 50 the text contains 50 either way, and only at
        // cost 0 does a forced change get the text for a first name.
        _changeNameButtonText.text = cost > 0
            ? texts.nameChangeDialogChangeNameWithCostButtonText.FormatLocalized(cost)
            : forceChange ? texts.nameChangeDialogFirstNameButtonText : texts.nameChangeDialogChangeNameForFreeButtonText;
        _priceIcon.SetActive(cost > 0);
        _inputField.onChanged += HandleTextChanged;
        _inputField.onEnd += HandleEditingEnded;
        if (currentName != "")
            _inputField.placeholder!.text = currentName;
        // The button's visibility is also state: HandleCloseButtonPress reads it to decide whether
        // a forced change may be given up.
        _exitButton.SetActive(!forceChange);
        Show(Verdict.None);
    }

    public void SetDialogHeader(string text) => _headerText.text = text;

    public void HandleChangePressed()
    {
        // The cost is asked for again at the press, and too few coins lead to the offer without
        // any request for a change.
        if (!UserData.current!.CanAfford(UserData.Currency.DazeVodaz, _nameChanger!.GetCost()))
        {
            OfferCoins();
            return;
        }
        UISounds.Play(sounds => sounds.openMenu);
        // Waiting also disables the change button, so a second press can't send the name twice.
        Show(Verdict.Waiting);
        (_isChanging, _inputField.interactable) = (true, false);
        _nameChanger.ChangeUsername(_newName, HandleChanged, HandleChangeFailed);
    }

    // While a change is on its way the dialog stays: its answer belongs here, and a second change must not overtake it.
    public override void HandleCloseButtonPress()
    {
        if (_isChanging)
            return;
        // A forced change ignores the press until a failure has brought the exit button into view.
        if (!_forcedChange)
            Close();
        else if (_exitButton.activeSelf)
            GiveUp();
    }

    static void GiveUp()
    {
        // With a connection the flow is only postponed; without one it is cancelled.
        if (ConnectionTester.isConnected)
            PlayerProfileFTUEHandler.PostponeFlow();
        else
            PlayerProfileFTUEHandler.CancelFlow();
        ScreenManager.instance.ForceCloseAllDialog();
    }

    protected override void OnDisabled()
    {
        _inputField.onEnd -= HandleEditingEnded;
        _allowedNameChecker?.Destroy();
    }

    void HandleTextChanged(string input)
    {
        _actionableGlow.SetActive(false);
        // The same checker gets the next CheckString after this, so Destroy must leave it usable.
        _allowedNameChecker!.Destroy();
        Show(Verdict.None);
        // Only the pause of the latest edit may run out: three keys typed 0.2 seconds apart lead
        // to one check, 0.6 seconds after the third.
        StopRoutine(_pause);
        _pause = this.AfterSeconds(SecondsOfPause, () => HandleEditingEnded(input));
    }

    void HandleEditingEnded(string input)
    {
        // Typing may end before the pause does, and the text would then be checked a second time.
        StopRoutine(_pause);
        // An enabled button means that this very text was accepted, since each edit disables it.
        // Ending the edit then needs no new check. An empty text gets no verdict.
        if (input == "" || _changeNameButton.interactable)
            return;
        // Runes are tested instead of chars because a letter outside the basic plane is two
        // surrogate chars, and neither counts as a letter. "Anna7" passes; "Anna 7" fails at the
        // space.
        if (!input.EnumerateRunes().All(Rune.IsLetterOrDigit))
        {
            HandleRejected(UILocalizationSettings.main.nameChangeDialogLettersOnly);
            return;
        }
        // A name may consist of letters and still have some that the field's text can't draw.
        if (!_inputField.display!.CanDraw(input))
        {
            HandleRejected(UILocalizationSettings.main.nameChangeDialogUndrawable);
            return;
        }
        _newName = input;
        Show(Verdict.Waiting);
        _allowedNameChecker!.CheckString(input, () => Show(Verdict.Accepted), HandleRejected);
    }

    void HandleRejected(string reason)
    {
        Show(Verdict.Declined, reason);
        // A refused name leaves a forced player to try another. A lost connection or a server
        // error can't be solved by typing, so the way out opens.
        if (!ConnectionTester.isConnected || reason is BackendAllowedNameChecker.SERVER_ERROR or BackendAllowedNameChecker.RESPONSE_ERROR)
            _exitButton.SetActive(true);
    }

    void HandleChanged()
    {
        // The answer may come after the dialog is gone; then neither the listeners nor Close are
        // called.
        if (!isAlive)
            return;
        onNameChanged?.Invoke(_newName);
        Close();
    }

    void HandleChangeFailed(string reason)
    {
        if (!isAlive)
            return;
        (_isChanging, _inputField.interactable) = (false, true);
        Show(Verdict.Declined, reason);
        // A failed change opens the way out for any reason, even in a forced change.
        _exitButton.SetActive(true);
    }

    void OfferCoins()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        // Field and button stay locked while the offer is open. The last callback enables both,
        // which fits because the press came with an accepted name.
        _changeNameButton.interactable = _inputField.interactable = false;
        ScreenManager.instance.ShowDialogThen<HardCurrencyUpsellDialog>(nameof(HardCurrencyUpsellDialog), upsell =>
        {
            upsell.Setup();
            upsell.onBuyHardCurrencyButtonPressed += () => ReopenOnTheMap(ScreenManager.instance, _currentName);
        }, () => _changeNameButton.interactable = _inputField.interactable = true);
    }

    static void ReopenOnTheMap(ScreenManager screens, string currentName)
    {
        // The handler outlives this dialog, so it is static and keeps only the screens and the
        // name. It lets other transitions pass, and on the map it removes itself before opening a
        // new, unforced dialog.
        screens.onScreenTransitionFinished += Reopen;

        void Reopen(ScreenID previous, ScreenID current)
        {
            if (current != ScreenID.Map)
                return;
            screens.onScreenTransitionFinished -= Reopen;
            Open(false, currentName);
        }
    }

    void Show(Verdict verdict, string reason = "")
    {
        // The server may answer in the very frame that closes the dialog.
        if (!isAlive)
            return;
        (_feedbackOutline.style, var showMark) = verdict switch
        {
            Verdict.Waiting => ("field", (Action)_loadingApprovalIcon.SetLoading),
            Verdict.Accepted => ("field-good", _loadingApprovalIcon.SetAccepted),
            Verdict.Declined => ("field-wrong", _loadingApprovalIcon.SetRejected),
            _ => ("field", _loadingApprovalIcon.Hide),
        };
        // The switch only picked the method for the mark; it runs here, once the outline has its
        // style.
        showMark();
        var isAccepted = verdict == Verdict.Accepted;
        _feedbackText.text = reason;
        _acceptedText.SetActive(isAccepted);
        _changeNameButton.interactable = isAccepted;
        // Violet is the colour of daze coins.
        _changeNameButton.Get<Box>()!.style = !isAccepted ? "button-grey" : _priceIcon.activeSelf ? "button-violet" : "button-gold";
    }
}
