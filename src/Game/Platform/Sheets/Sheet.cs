namespace Gildenrow;

/// <summary>
/// The plain panel on which the stand-ins for outside services meet the player. It lies above everything, shows one request at a time,
/// and waits as long as the player likes. A reset of the game drops it without an answer.
/// </summary>
public sealed class Sheet : Component
{
    // Whole lines: half of one at the edge would look cut.
    const float TallestText = 18 * 45;
    // The template has this many switches, and this many buttons beside the "no".
    const int Places = 2;
    // So slowly that nobody sees it when the answer is judged at once.
    const float LightWhileJudging = 0.5f, SecondsToDim = 2;

    static readonly Dropper AtReset = new();
    static Sheet? _open;

    Text _title = null!, _text = null!, _refusal = null!;
    Image _picture = null!;
    ScrollView _scroller = null!;
    InputField _field = null!;
    Toggle[] _switches = [];
    Text[] _switchLabels = [];
    Button[] _buttons = [];
    Button _no = null!;
    SceneObject _makeBelieve = null!, _more = null!;
    OpacityGroup _panel = null!;

    readonly List<SheetContent> _requests = [];
    SheetContent? _judged;

    /// <summary>What the player sees now.</summary>
    public static SheetContent? shown => _open.Exists() ? _open._requests[0] : null;

    /// <summary>The words of one stand-in, from its file in content/texts/sheets.</summary>
    public static JsonData Words(string name) =>
        JsonData.Parse((Resources.Load<TextAsset>(name) ?? throw new InvalidOperationException($"{name}.json is missing.")).text);

    /// <summary>A picture of the game. None while its bundle isn't open, as on the loading screen.</summary>
    public static Sprite? Picture(string name) => Bundle.LoadFromAny<Sprite>(name);

    /// <summary>Shows it now, or after those that were asked for before.</summary>
    public static void Show(SheetContent content)
    {
        if (content.buttons.Length > Places || content.switches.Length > Places)
            throw new ArgumentException($"The sheet has no room for all buttons and switches of \"{content.title}\".");
        if (!_open.Exists())
            _open = Create();
        _open._requests.Add(content);
        if (_open._requests.Count == 1)
            _open.Fill(content);
    }

    /// <summary>Takes a request back, shown or waiting. None of its buttons is told.</summary>
    public static void Withdraw(SheetContent content)
    {
        if (!_open.Exists())
            return;
        if (ReferenceEquals(shown, content))
            _open.GoOn();
        else
            _open._requests.RemoveAll(waiting => ReferenceEquals(waiting, content));
    }

    protected override void OnCreated() => _field.onChanged += _ =>
    {
        if (_requests.Count > 0)
            MarkMainButton();
    };

    protected override void OnDisabled() => Input.backOwner -= HandleNoPressed;

    protected override void OnEnabled() => Input.backOwner += HandleNoPressed;

    // The window is as tall as its text, and scrolls from a certain length on.
    protected override void OnLateFrame()
    {
        var window = _scroller.Get<LayoutElement>()!;
        var height = Math.Min(TallestText, _text.preferredSize.Y);
        _scroller.isLocked = height < TallestText;
        _more.SetActive(!_scroller.isLocked && _scroller.verticalPosition > 0.01f);
        if (window.preferredHeight == height)
            return;
        window.preferredHeight = height;
        window.Changed();
    }

    // What the field is for is the main button while something stands in it, else the first one.
    void MarkMainButton()
    {
        var typed = _field.text == "" ? -1 : Array.FindIndex(_requests[0].buttons, static button => button.takesText);
        foreach (var (place, button) in _buttons.Index())
        {
            var plain = place == Math.Max(typed, 0) ? "" : "-plain";
            button.Get<Box>()!.style = "system-button" + plain;
            button.GetInChildren<Text>(includeInactive: true)!.style = "text-system-button" + plain;
        }
    }

    public void HandleFirstPressed() => Press(static content => content.buttons[0]);
    public void HandleSecondPressed() => Press(static content => content.buttons[1]);
    public void HandleNoPressed() => Press(static content => content.no);

    static Sheet Create()
    {
        var sheet = Stage.Create<Sheet>(Resources.Load<Template>("Sheet")!);
        Screen.Fit(sheet.sceneObject);
        sheet.sceneObject.KeepAcrossScenes();
        // Comes as softly as the dialog goes that asked for it, else both would darken the street together.
        Tween.FadeIn(sheet.sceneObject, ScreenManager.ClosingSeconds).Unscaled();
        AtReset.RegisterForReset();
        return sheet;
    }

    void Fill(SheetContent content)
    {
        StopJudging();
        _title.text = content.title;
        (_text.tags, _text.sprites) = (content.icons != null, content.icons);
        _text.text = content.text;
        _scroller.verticalPosition = 1;
        _picture.sprite = content.picture;
        _picture.sceneObject.SetActive(content.picture != null);
        _refusal.sceneObject.SetActive(false);
        _makeBelieve.SetActive(!content.isMeant);
        FillField(content);
        foreach (var (place, toggle) in _switches.Index())
        {
            toggle.sceneObject.SetActive(place < content.switches.Length);
            if (place < content.switches.Length)
                (_switchLabels[place].text, toggle.isOn) = content.switches[place];
        }
        foreach (var (place, button) in _buttons.Index())
            Label(button, content.buttons.ElementAtOrDefault(place));
        Label(_no, content.no);
        MarkMainButton();
    }

    void FillField(SheetContent content)
    {
        _field.sceneObject.SetActive(false);
        if (content.field is not { } field)
            return;
        (_field.placeholder!.text, _field.maxLength) = (field.placeholder, field.maxLength);
        _field.text = field.text;
        _field.submit = _buttons.ElementAtOrDefault(Array.FindIndex(content.buttons, static button => button.takesText));
        _field.sceneObject.SetActive(true);
    }

    static void Label(Button view, SheetButton? button)
    {
        view.sceneObject.SetActive(button != null);
        view.GetInChildren<Text>(includeInactive: true)!.text = button?.label ?? "";
    }

    void Press(Func<SheetContent, SheetButton> choose)
    {
        // There is no request when the template is opened by itself.
        if (!isAlive || _requests is not [var content, ..] || ReferenceEquals(content, _judged))
            return;
        var button = choose(content);
        var answer = new SheetAnswer(content.field == null ? "" : _field.text,
            [.. _switches.Take(content.switches.Length).Select(static toggle => toggle.isOn)]);
        if (button.judge == null)
        {
            Take(button, answer);
            return;
        }
        _judged = content;
        // Unseen, but not gone: the panel keeps its size.
        _refusal.colour = Colour.White.WithAlpha(0);
        Tween.Fade(_panel, LightWhileJudging, SecondsToDim).Unscaled();
        button.judge(answer, reason =>
        {
            // Dropped or withdrawn meanwhile.
            if (!isAlive || !ReferenceEquals(shown, content))
                return;
            StopJudging();
            if (reason == null)
                Take(button, answer);
            else
                Refuse(button, reason);
        });
    }

    void StopJudging()
    {
        _judged = null;
        Tween.Stop(_panel);
        _panel.alpha = 1;
    }

    void Take(SheetButton button, SheetAnswer answer)
    {
        GoOn();
        button.onPressed?.Invoke(answer);
    }

    void Refuse(SheetButton button, string reason)
    {
        (_refusal.text, _refusal.colour) = (reason, Colour.White);
        _refusal.sceneObject.SetActive(true);
        // What was mistyped can be mended at once, without a click into the line.
        if (button.takesText)
            _field.Focus();
    }

    void GoOn()
    {
        _requests.RemoveAt(0);
        if (_requests is [var next, ..])
        {
            Fill(next);
            return;
        }
        Afterimage.Leave(sceneObject, ScreenManager.current?.effectsContainer, 1, ScreenManager.ClosingSeconds);
        sceneObject.Destroy();
    }

    sealed class Dropper : IResettable
    {
        public void Reset()
        {
            if (_open.Exists())
                _open.sceneObject.Destroy();
            _open = null;
        }
    }
}
