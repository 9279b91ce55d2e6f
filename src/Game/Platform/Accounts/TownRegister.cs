/*
 * Signs the player in to an account on the game's server and keeps its achievements in step with
 * it. Authenticate leads through Ask to SignIn, which stores the account in RegisterMemory, and
 * Tell then reports the outcome to the listeners. Achievements are noted in RegisterMemory first
 * and struck out once the server confirms them. Whether somebody is signed in is read from
 * RegisterMemory each time, so this object holds little more than the flag for an open question.
 */
namespace Gildenrow;

/// <summary>The stand-in for the game services. An account is a code, and the game's own server keeps what belongs to it.</summary>
public sealed class TownRegister : IGameServices, IResettable
{
    const string NotSignedIn = "Nobody is signed in.", Declined = "The player declined.";
    const int LongestTyped = 32;

    static TownRegister? _current;

    /// <summary>
    /// True from the opening of the sign-in sheet until Tell reports an outcome, so that a second
    /// Authenticate doesn't open another sheet.
    /// </summary>
    bool _isAsking;

    TownRegister() => this.RegisterForReset();

    public event Action<SignInStatus, string?>? onStatusChanged;

    public static IGameServices current => _current ??= new();

    public LateAnswer answer { get; } = new();

    public bool isAuthenticated => account.Length > 0;
    public LocalPlayer? localPlayer => isAuthenticated ? new(account, true) : null;
    public string? accountCode => RegisterMemory.CodeOf(account);

    static string account => RegisterMemory.signedIn;
    static JsonData words => Sheet.Words("sheet-register");
    static BackendServiceCallManager backend => BackendServiceCallManager.instance;

    /// <summary>
    /// The next use of current makes a new object without the old listeners. The sign-in outlasts
    /// this, as it lies in RegisterMemory.
    /// </summary>
    public void Reset() => _current = null;

    // During loading the sign-in is silent: the player hasn't asked for the sheet, and the start waits for the answer.
    public void Authenticate()
    {
        // Read now and not in the delayed work, because loading may be over by the time that runs.
        var isSilent = Preloader.current != null;
        Later(Tell, () =>
        {
            if (isAuthenticated || isSilent)
                Tell(isAuthenticated ? null : NotSignedIn);
            else if (!_isAsking)
                Ask();
        });
    }

    public void SignOut()
    {
        // Without an account there is nothing to forget, and the server isn't called.
        if (!isAuthenticated)
            return;
        // The account's code stays on the device, so Ask can offer it again through
        // rememberedCode.
        RegisterMemory.SignOut();
        backend.SignOutOfAccount(null, null);
    }

    public void LoadAchievements(Action<IReadOnlyList<AchievementProgress>, string?> onComplete) =>
        Later(error => onComplete([], error), () => Load(onComplete));

    static void Load(Action<IReadOnlyList<AchievementProgress>, string?> onComplete)
    {
        // Taken before the reports go out, since each confirmed one shortens the stored list. What
        // the server doesn't list yet still counts: with "b" unreported and "a" on the server, the
        // answer holds both at 100.
        var unreported = RegisterMemory.unreported;
        foreach (var id in unreported)
            Report(id, static _ => { });
        backend.GetAchievements(account, reply =>
        {
            var kept = reply.TryGetArray(out var ids, "achievements") ? ids!.Select(static id => id.ToString()) : [];
            onComplete([.. kept.Union(unreported).Select(static id => new AchievementProgress(id, 100))], null);
        }, error => onComplete([], error.type.ToString()));
    }

    /// <summary>Progress below 100 % is ignored. A complete achievement is kept on the device until the server has it.</summary>
    public void ReportProgress(string id, double percentage, Action<string?> onComplete) => Later(onComplete, () =>
    {
        // Signed out, the caller gets an error; progress of 99.5 gets null, which means success,
        // though nothing is stored or sent.
        if (!isAuthenticated || percentage < 100)
        {
            onComplete(isAuthenticated ? null : NotSignedIn);
            return;
        }
        // Stored before sending, so that a failed report is sent again by the next Load. Union
        // keeps an id from being listed twice. Ids must not contain blanks, because RegisterMemory
        // separates them by one.
        RegisterMemory.unreported = [.. RegisterMemory.unreported.Union([id])];
        Report(id, onComplete);
    });

    public void ShowAchievements() => LoadAchievements((achievements, error) =>
    {
        var icons = new SpriteSet();
        foreach (var icon in (string[])["tick", "lock"])
            icons.Add(icon, Sheet.Picture(icon)!);
        // The account lacks what was reached before the sign-in.
        var seasons = DataManager.instance.allPermanentSeasonsData;
        // The first seasons count as reached by number alone: a permanentSeasonNumber of 3 ticks
        // the first three, whatever the server says.
        var reached = seasons.Take(UserData.current!.permanentSeasonNumber).Select(static season => season.achievementReferenceName)
            .Concat(achievements.Select(static achievement => achievement.id)).ToHashSet();
        var lines = seasons.Where(static season => season.achievementReferenceName.Length > 0)
            .Select(season => $"<sprite name={(reached.Contains(season.achievementReferenceName) ? "tick" : "lock")}>  {season.displayName}");
        var list = error == null ? string.Join('\n', lines) : (string)words["noAchievements"];
        var texts = UILocalizationSettings.main;
        Sheet.Show(new SheetContent(texts.connectedAchievementsButton,
            $"{list}\n\n{texts.linkOldDeviceDialogCodeLabel}: {accountCode}\n{texts.linkOldDeviceDialogNotes}",
            new((string)words["close"]))
        {
            isMeant = true,
            icons = icons,
            buttons = accountCode is { } code ? [new(texts.settingsDialogCopyIDToClipboardButton, _ => Machine.writeClipboard(code))] : [],
        });
    });

    static void Report(string id, Action<string?> onComplete) => backend.AddAchievement(account, id, _ =>
    {
        // Reads the list afresh, as other reports may have changed it while this one was under
        // way. On an error the id stays in it.
        RegisterMemory.unreported = [.. RegisterMemory.unreported.Except([id])];
        onComplete(null);
    }, error => onComplete(error.type.ToString()));

    void Ask()
    {
        _isAsking = true;
        var (own, texts) = (words, UILocalizationSettings.main);
        var text = $"{own["text"]}\n\n{texts.linkNewDeviceDialogInputPrompt}";
        var haveCode = new SheetButton((string)own["haveCode"])
        {
            takesText = true,
            judge = (answer, say) =>
            {
                // A mistyped code is turned down here without asking the server, and the sheet
                // stays open for another try.
                if (AccountCodes.Read(answer.text) is { } code)
                    SignIn(code, say: say);
                else
                    say((string)own["mistyped"]);
            },
        };
        var newAccount = new SheetButton((string)own["newAccount"], _ => SignIn(AccountCodes.Make(), ShowCode));
        Sheet.Show(new SheetContent((string)own["title"], text, new((string)own["notNow"], _ => Tell(Declined)))
        {
            isMeant = true,
            field = (texts.linkNewDeviceDialogInputPlaceholder, RegisterMemory.rememberedCode ?? "", LongestTyped),
            // A street that is linked to an account can't be linked to a new one.
            buttons = GenericStore.instance.gameServicesID.Length > 0 ? [haveCode] : [newAccount, haveCode],
        });
    }

    // The code is all that the account consists of.
    void ShowCode()
    {
        // The code is read back from RegisterMemory, so this may only run after
        // RegisterMemory.SignIn has stored it.
        var (own, texts, code) = (words, UILocalizationSettings.main, accountCode!);
        Sheet.Show(new SheetContent((string)own["signedIn"], $"{own["keepCode"]}\n\n{code}\n\n{texts.linkOldDeviceDialogNotes}",
            new((string)own["close"]))
        {
            isMeant = true,
            buttons = [new((string)own["copy"], _ => Machine.writeClipboard(code))],
        });
    }

    /// <param name="say">For a typed code: tells the sheet, which still waits, why it won't do.</param>
    void SignIn(string code, Action? onSignedIn = null, Action<string?>? say = null)
    {
        var busy = BusyIndicator.Show();
        // Whoever types a code looks for a street. Only his own account may have lost it, and is linked anew.
        var mustHaveStreet = say != null && code != RegisterMemory.rememberedCode;
        // For a new account say is null, so no street is demanded. A typed code demands one unless
        // it equals the remembered code. Make and Read both return the grouped form, so that
        // comparison doesn't depend on how the player typed it.
        backend.SignInToAccount(code, mustHaveStreet: mustHaveStreet, onComplete: reply =>
        {
            busy.Close();
            // Only a reply that names an account signs the player in; otherwise isAuthenticated
            // stays false and Tell gets an error below.
            if (reply.TryGetString(out var id, BackendServiceCallManager.GAME_SERVICE_ID))
                RegisterMemory.SignIn(id!, code);
            say?.Invoke(null);
            if (isAuthenticated)
                onSignedIn?.Invoke();
            Tell(isAuthenticated ? null : "The server named no account.");
        }, onError: error =>
        {
            busy.Close();
            if (mustHaveStreet && error.type == BackendError.BackendErrorTypeKey.INVALID_GAME_SERVICE_ID)
            {
                // Returns without Tell: the sheet is still open, the question stays unanswered and
                // the player can type another code.
                say!((string)words["strange"]);
                return;
            }
            // Null means no objection to the code itself. The failure gets its own sheet, and
            // listeners hear of it only when that is closed.
            say?.Invoke(null);
            Sheet.Show(new SheetContent((string)words["title"], UILocalizationSettings.main.cannotContactServer,
                new((string)words["close"], _ => Tell(error.type.ToString())))
            {
                isMeant = true,
            });
        });
    }

    /// <summary>
    /// A null error means success. The flag falls before the event, so a listener that reacts with
    /// a new sign-in isn't held up by the old question.
    /// </summary>
    void Tell(string? error)
    {
        _isAsking = false;
        onStatusChanged?.Invoke(error == null ? SignInStatus.Authenticated : SignInStatus.NotAvailable, error);
    }

    /// <summary>
    /// Passes the work to answer, along with a way to turn its reason for failing into the caller's
    /// error text.
    /// </summary>
    void Later(Action<string> fail, Action work) => answer.Give(work, how => fail(how.ToString()));
}
