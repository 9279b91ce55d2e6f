namespace Gildenrow;

// Dialogs lie in one container in the order in which they were opened.
public sealed partial class ScreenManager
{
    internal const float ClosingSeconds = 0.14f;

    readonly List<DialogBase> dialogs = [], overlayDialogs = [];
    readonly HashSet<int> activeDialogLayers = [];
    double _closedAt = double.NegativeInfinity;

    public event Action? onDialogOpened;
    public event Action? onDialogClosed;

    /// <summary>For what must not come up under a finger that still presses.</summary>
    public float secondsSinceDialog => (float)(FrameTime.unscaledNow - _closedAt);

    // Dialogs load one after the other. Those that wait for their turn count as well, or a lesson would begin between two of them.
    int _comingDialogs;
    bool _isLoadingDialog;
    public bool isLoadingAsyncDialog => _comingDialogs > 0;

    /// <summary>Loads the dialog and shows it in a later frame. Several load one after the other.</summary>
    /// <param name="onNotShown">For flows that must go on when there is nothing to show.</param>
    public void ShowDialogAsync<T>(string dialogLookupKey, bool showOverlay, bool isFullScreen, Action<T>? onDialogReady = null,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER, Action? onNotShown = null) where T : class
    {
        if (TakeLayer(dialogLayer))
            StartRoutine(LoadDialog(dialogLookupKey, showOverlay, isFullScreen, onDialogReady, dialogLayer, onNotShown));
        else
            RefuseLate(dialogLookupKey, onNotShown);
    }

    // Another dialog was faster, which is no fault.
    static void RefuseLate(string name, Action? onNotShown)
    {
        Log.Info($"Attempting to display a dialog on an active dialog layer. Dialog '{name}' denied");
        onNotShown?.Invoke();
    }

    static void Refuse(string reason, Action? onNotShown)
    {
        Log.Error(reason);
        onNotShown?.Invoke();
    }

    IEnumerator LoadDialog<T>(string key, bool showOverlay, bool isFullScreen,
        Action<T>? onDialogReady, int layer, Action? onNotShown) where T : class
    {
        DialogBase? dialog = null;
        var isLoading = false;
        _comingDialogs++;
        try
        {
            while (_isLoadingDialog)
                yield return null;
            isLoading = _isLoadingDialog = true;
            if (DataManager.instance.GetDialogAssetReference(key) is { } reference)
            {
                DimFor(showOverlay);
                pendingOverlay = showOverlay;
                if (!reference.IsAssetLoaded)
                    yield return reference.LoadAsync();
                yield return null;
                if (reference.asset is { } template)
                    dialog = Spawn(template, isFullScreen, obscure: isFullScreen);
            }
            if (dialog != null)
                Register(dialog, showOverlay, layer);
        }
        finally
        {
            _comingDialogs--;
            if (isLoading)
                _isLoadingDialog = pendingOverlay = false;
            if (dialog == null)
                GiveUp(layer);
        }
        if (dialog != null)
            Hand(dialog, key, onDialogReady, onNotShown);
        else
            Refuse(NotFound(key), onNotShown);
    }

    /// <summary>
    /// For whoever waits for a dialog's close: goes on exactly once, when it has closed, or at once with none when it can't be shown.
    /// </summary>
    /// <param name="atOnce">True creates the dialog in this call, as ShowDialogSync does.</param>
    public void ShowDialogThen<T>(string key, Action<T> show, Action<T?>? goOn, bool showOverlay = true, bool isFullScreen = false,
        bool atOnce = false, int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : DialogBase
    {
        if (atOnce)
            ShowDialogSync<T>(key, showOverlay, isFullScreen, Fill, dialogLayer, GoOnWithNone);
        else
            ShowDialogAsync<T>(key, showOverlay, isFullScreen, Fill, dialogLayer, GoOnWithNone);

        void Fill(T dialog)
        {
            T? shown = dialog;
            dialog.onClosed += _ => goOn?.Invoke(shown);
            try
            {
                show(dialog);
            }
            catch (Exception exception)
            {
                // A half-filled dialog may have no working button, and a goal claim or a season's end waits for its close.
                Log.Exception(exception);
                shown = null;
                dialog.Close();
            }
        }

        void GoOnWithNone() => goOn?.Invoke(null);
    }

    /// <summary>The same for who needn't know the closed dialog.</summary>
    public void ShowDialogThen<T>(string key, Action<T> show, Action? goOn, bool showOverlay = true, bool isFullScreen = false,
        bool atOnce = false, int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : DialogBase =>
        ShowDialogThen(key, show, _ => goOn?.Invoke(), showOverlay, isFullScreen, atOnce, dialogLayer);

    static string NotFound(string key) =>
        $"Could not find asset reference for dialog: {key}. Did you add it to the dialog list in the CoreSettings asset?";

    // Whatever went wrong, the next dialog must be able to open. A load that a reset has stopped ends here too, and is no error.
    void GiveUp(int layer)
    {
        activeDialogLayers.Remove(layer);
        if (overlayDialogs.Count == 0)
            HideOverlay();
    }

    static void Hand<T>(DialogBase dialog, string key, Action<T>? onDialogReady, Action? onNotShown) where T : class
    {
        if (dialog.Get<T>() is { } ready)
        {
            onDialogReady?.Invoke(ready);
            return;
        }
        // Nobody could fill it.
        dialog.Close();
        Refuse($"The dialog {key} is no {typeof(T).Name}.", onNotShown);
    }

    /// <summary>Creates the dialog in this call, unless another one is loading: then right after that.</summary>
    public void ShowDialogSync<T>(string dialogLookupKey, bool showOverlay, bool isFullScreen, Action<T> onDialogReady,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER, Action? onNotShown = null) where T : class =>
        ShowSync(dialogLookupKey, () => DataManager.instance.GetDialogAssetReference(dialogLookupKey)?.asset,
            showOverlay, isFullScreen, onDialogReady, dialogLayer, onNotShown);

    public void ShowDialogSync<T>(Template template, bool showOverlay, bool isFullScreen, Action<T> onDialogReady,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER, Action? onNotShown = null) where T : class =>
        ShowSync(template.name, () => template, showOverlay, isFullScreen, onDialogReady, dialogLayer, onNotShown);

    void ShowSync<T>(string name, Func<Template?> find, bool showOverlay, bool isFullScreen, Action<T> onDialogReady, int layer,
        Action? onNotShown = null) where T : class
    {
        if (TakeLayer(layer))
            StartRoutine(CreateWhenFree());
        else
            RefuseLate(name, onNotShown);

        IEnumerator CreateWhenFree()
        {
            _comingDialogs++;
            try
            {
                while (_isLoadingDialog)
                    yield return null;
            }
            finally
            {
                _comingDialogs--;
            }
            if (find() is { } template)
            {
                Hand(Create(template, showOverlay, isFullScreen, layer), name, onDialogReady, onNotShown);
                yield break;
            }
            GiveUp(layer);
            Refuse(NotFound(name), onNotShown);
        }
    }

    public SceneObject? CreateDialog(
        string key, bool showOverlay, bool isFullScreen, int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) =>
        DataManager.instance.GetDialogAssetReference(key)?.asset is { } template ? Create(template,
            showOverlay, isFullScreen, dialogLayer).sceneObject : null;

    public T? CreateDialog<T>(Template template, bool showOverlay, bool isFullScreen,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : class =>
        Create(template, showOverlay, isFullScreen, dialogLayer).Get<T>();

    DialogBase Create(Template template, bool showOverlay, bool isFullScreen, int layer)
    {
        if (showOverlay)
            ShowOverlay(Night, OverlayAlpha);
        else
            HideOverlay();
        var dialog = Spawn(template, isFullScreen, obscure: true);
        DataManager.instance.UnloadDialogAssetReference(template.name);
        Register(dialog, showOverlay, layer);
        return dialog;
    }

    bool TakeLayer(int layer) => layer == DialogBase.UNDEFINED_DIALOG_LAYER || activeDialogLayers.Add(layer);

    DialogBase Spawn(Template template, bool isFullScreen, bool obscure)
    {
        var dialog = Stage.Create<DialogBase>(template, dialogContainer);
        dialog.onClosed += HandleDialogClosed;
        if (obscure && Live(currentScreenID) is { } screen)
        {
            screen.OnObscured();
            if (isFullScreen)
                screen.sceneObject.SetActive(false);
        }
        onDialogOpened?.Invoke();
        return dialog;
    }

    void Register(DialogBase dialog, bool showOverlay, int layer)
    {
        dialog.dialogLayer = layer;
        dialogs.Add(dialog);
        if (showOverlay)
            overlayDialogs.Add(dialog);
        DimFor(showOverlay);
    }

    void HandleDialogClosed(DialogBase dialog)
    {
        _closedAt = FrameTime.unscaledNow;
        activeDialogLayers.Remove(dialog.dialogLayer);
        dialogs.Remove(dialog);
        overlayDialogs.Remove(dialog);
        dialog.onClosed -= HandleDialogClosed;
        if (dialog.unloadAssetAfterClose)
            DataManager.instance.UnloadDialogAssetReference(dialog.name.Replace("(Clone)", ""));
        DimScreen.GetDimScreen()?.PutBackInto(dialog.sceneObject);
        var picture = Afterimage.Leave(dialog.sceneObject, effectsContainer, 0.92f, ClosingSeconds, dialog.pictureStays);
        // It lay over the screen, though that left first.
        if (_leftInTheDark is { isAlive: true })
            picture?.ToFront();
        dialog.sceneObject.Destroy();
        if (overlayDialogs.Count == 0)
        {
            if (keepOverlayActive)
                keepOverlayActive = false;
            else
                HideOverlay();
            if (Live(currentScreenID) is { } screen)
            {
                screen.sceneObject.SetActive(true);
                screen.OnUnobscured();
            }
        }
        else if (overlay is { sceneObject.activeSelf: false })
        {
            // The closed dialog had no overlay, and hid that of the dialogs below it.
            ShowOverlay(Night, OverlayAlpha);
        }
        onDialogClosed?.Invoke();
    }

    public void CloseDialogType<T>(Action? onClosed = null) where T : DialogBase
    {
        if (GetDialog<T>() is not { } dialog)
            return;
        dialog.Close();
        onClosed?.Invoke();
    }

    /// <summary>Closes from the top, including dialogs that open meanwhile. Each is asked once, since some close with a delay.</summary>
    public void CloseAllDialogs()
    {
        var asked = new HashSet<DialogBase>();
        while (dialogs.FindLast(dialog => !asked.Contains(dialog)) is { } top)
        {
            asked.Add(top);
            if (top.isAlive)
                top.Close();
            else
                dialogs.Remove(top);
        }
    }

    public void ForceCloseAllDialog()
    {
        foreach (var dialog in dialogs.ToArray())
            dialog.Close();
        foreach (var dialog in overlayDialogs.ToArray())
            dialog.Close();
        dialogs.Clear();
        overlayDialogs.Clear();
    }

    /// <summary>The overlay is always one of the container's children.</summary>
    public bool isDialogOpen => dialogContainer is { children.Count: > 1 };

    public List<DialogBase> GetDialogs() => dialogs;
    public T? GetDialog<T>() where T : class => dialogs.OfType<T>().FirstOrDefault();
    public DialogBase? GetDialog(string templateName) => dialogs.Find(dialog => dialog.name == templateName + "(Clone)");
    public DialogBase? topOverlayDialog => overlayDialogs.LastOrDefault();
    public T? GetOverlayDialog<T>() where T : class => overlayDialogs.OfType<T>().FirstOrDefault();

    /// <summary>The back key goes to the top dialog. A lesson that waits for something in the game below lets it pass.</summary>
    public bool TakesKeys(DialogBase dialog) =>
        !LetsKeysPass(dialog) && dialogs.FindLast(static other => !LetsKeysPass(other)) is var top && (top == null || top == dialog);

    static bool LetsKeysPass(DialogBase dialog) => dialog is PlotPointDialog { isTransparent: true };

    public bool IsSpecificDialogOpen<T>() where T : class => GetDialog<T>() != null;

    public IEnumerator WaitForDialog<T>(Action<T> onDialogFound) where T : class
    {
        T? found;
        while ((found = GetDialog<T>()) == null)
            yield return null;
        onDialogFound(found);
    }

    public IEnumerator WaitForDialog(string templateName, Action<DialogBase> onDialogFound)
    {
        DialogBase? found;
        while ((found = GetDialog(templateName)) == null)
            yield return null;
        onDialogFound(found);
    }

    public bool isWelcomeBackDialogOpen =>
        dialogs.Exists(dialog => dialog is WelcomeBackDialog or WelcomeBackDialogWithAd or WelcomeBackDialogWithAdResult);
    public bool isBossFightDialogOpen => IsSpecificDialogOpen<FinaleBossFightDialog>();
    public bool isTimeSkipDialogOpen => dialogs.Exists(dialog => dialog is TimeSkipLaterDialog or TimeSkipCompleteDialog);
    public bool isPlotpointDialogOpen => IsSpecificDialogOpen<PlotPointDialog>();
    public bool isEventLoadingDialogOpen => IsSpecificDialogOpen<EventLoadingDialog>();
    public bool IsContentModeChanging() => isEventLoadingDialogOpen;

    public bool IsNonEventDialogOpen() => dialogContainer != null && dialogContainer.GetAllInChildren<DialogBase>()
        .Exists(dialog => !DataManager.instance.permanentMapConfigurationData.IsEventDialogType(dialog.GetType()));

    public void MovePlotPointDialogUp()
    {
        if (PlotPointDialog.activePlotPointCount > 0 && GetDialog<PlotPointDialog>() is { } story)
            story.sceneObject.siblingIndex = int.MaxValue;
    }
}
