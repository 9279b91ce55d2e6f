/*
 * Draws one perk as a row and builds whole lists of such rows. Fill is the entry for the dialogs:
 * it empties a container, creates a PerkItem from the template for each gain and calls Setup on
 * it. SetupAsBlank instead turns a row into a mere background panel.
 */
namespace Gildenrow;

/// <summary>A row that shows one perk with its value now and at the next level.</summary>
public sealed class PerkItem : Component
{
    Image _typeIcon = null!;
    Text _currentValue = null!;
    /// <summary>
    /// Optional parts: a row template may lack them, and the code then skips them.
    /// </summary>
    Image? _influenceIcon, _sourceIcon;
    SceneObject? _costumeIcon, _arrow;
    Text? _sourceNameText, _nextValue;
    Box? _panel;
    float _panelAlphaWhenBlank = 0.5f;
    // In the order of the perk types.
    List<SceneObject> _typeNames = [];

    public void Setup(PerkGain gain, bool isUpgradedWhenShowUp = false)
    {
        Show(_typeIcon, gain.icon);
        Show(_influenceIcon, gain.influence);
        Show(_sourceIcon, gain.sourceIcon);
        _costumeIcon?.SetActive(gain.isCostume);
        _sourceNameText?.text = gain.sourceName.ToUpperInvariant();
        // The perk type's number is the index: type 2 activates the third name and turns the
        // others off. A number beyond the list leaves them all off.
        for (var i = 0; i < _typeNames.Count; i++)
            _typeNames[i].SetActive(i == (int)gain.type);

        _currentValue.text = gain.now;
        _nextValue?.text = gain.next ?? "";
        _arrow?.SetActive(gain.next != null);
        _nextValue?.sceneObject.SetActive(gain.next != null);
        // Without a next value there is no gain to stress, so the request is ignored.
        if (isUpgradedWhenShowUp && gain.next != null)
            Highlight();
    }

    /// <summary>An empty row that fills up a page.</summary>
    public void SetupAsBlank()
    {
        // Hides each direct child but the panel; without a panel, all of them are hidden.
        foreach (var part in sceneObject.children)
            part.SetActive(part == _panel?.sceneObject);
        _panel?.colour = _panel.colour.WithAlpha(_panelAlphaWhenBlank);
    }

    static void Show(Image? image, Sprite? sprite)
    {
        // A missing sprite hides the whole object, so no empty image is left in the row.
        image?.sprite = sprite;
        image?.sceneObject.SetActive(sprite != null);
    }

    void Highlight()
    {
        GetInChildren<Animator>()?.SetTrigger("Scale");
        foreach (var value in new[] { _currentValue, _nextValue })
            value?.Get<CostumeBonusEffect>()?.StartEffect();
    }

    /// <summary>Fills a container anew with one row for each gain.</summary>
    public static void Fill(SceneObject container, Template row, IEnumerable<PerkGain> gains, bool isUpgradedWhenShowUp = false)
    {
        // Copied to an array first, because destroying a child changes the collection being
        // walked.
        foreach (var old in container.children.ToArray())
            old.DestroyNow();
        foreach (var gain in gains)
            Stage.Create<PerkItem>(row, container).Setup(gain, isUpgradedWhenShowUp);
    }
}
