/*
 * Setup clears the selection, hides the old tiles and starts Fill, which reuses or creates one
 * tile per avatar and selects the equipped one. A press moves the selection and reports the avatar
 * through the callback; the selection made by Fill isn't reported. The tiles stay in _containers
 * between calls, and a tile's index there is its avatar's index in the list.
 */
namespace Gildenrow;

/// <summary>The grid in which the player picks an avatar.</summary>
public sealed class AvatarSelector : Component
{
    const int TilesAtOnce = 4;
    const float TilePause = 0.04f, TileSeconds = 0.2f, PickVolume = 0.85f;

    Template _tileTemplate = null!;
    SceneObject _avatarContainerParent = null!;

    readonly List<SelectableAvatarContainer> _containers = [];
    SelectableAvatarContainer? _currentSelection;
    Action<AvatarData>? _onAvatarSelected;

    public void Setup(AvatarData? equippedAvatar, List<AvatarData> avatarsToDisplay, Action<AvatarData> onAvatarSelected)
    {
        _onAvatarSelected = onAvatarSelected;
        // Must empty _currentSelection before Fill runs, because Fill selects the equipped avatar
        // only when nothing is selected.
        Deselect();
        // Fill turns on just the tiles it needs, so a shorter list leaves the rest hidden.
        foreach (var tile in _avatarContainerParent.children)
            tile.SetActive(false);
        // An earlier Fill that is still running would write its own avatars into the same tiles.
        StopAllRoutines();
        // A copy: a new list may come from the server while the grid fills.
        StartRoutine(Fill([.. avatarsToDisplay], equippedAvatar));
    }

    /// <summary>
    /// Puts the tiles at full size, so that none is left half grown when the grid is shown again.
    /// </summary>
    protected override void OnDisabled() => _containers.ForEach(StopMoving);

    IEnumerator Fill(AvatarData[] avatars, AvatarData? equipped)
    {
        // Starts a frame later, to keep the frame that builds the screen short.
        yield return null;
        foreach (var (index, avatar) in avatars.Index())
        {
            // Indexes rise by one, so at most one tile is missing at each step and the new one
            // lands at this index.
            if (index == _containers.Count)
                _containers.Add(Stage.Create<SelectableAvatarContainer>(_tileTemplate, _avatarContainerParent));
            Show(_containers[index], avatar);
            // The player may have picked an earlier tile by now.
            if (avatar.avatarId == equipped?.avatarId && _currentSelection == null)
                Select(_containers[index]);
            // Indexes 0 to 4 appear in one frame, because the first pause comes after tile 4. From
            // there one tile follows every 0.04 seconds: of ten tiles, the last comes after five
            // pauses, about 0.2 seconds later.
            if (index >= TilesAtOnce)
                yield return new WaitSeconds(TilePause);
        }
    }

    void Show(SelectableAvatarContainer tile, AvatarData avatar)
    {
        tile.sceneObject.SetActive(true);
        tile.Setup(avatar, HandleTilePressed);
        tile.SetInteractable(avatar.IsUnlocked());
        // Comes before the scale is set to 0, because StopMoving sets it to 1.
        StopMoving(tile);
        tile.face.placement.scale = new(0);
        Tween.Scale(tile.face.placement, 1, TileSeconds).Ease(Easing.BackOut);
    }

    void HandleTilePressed(SelectableAvatarContainer tile)
    {
        // Locked tiles and the selected one aren't interactable, so pressing them changes nothing.
        if (!tile.IsInteractable())
            return;
        Deselect();
        AudioController.instance.PlayOneShot(DataManager.instance.audioConfigurationData?.popupOpen, PickVolume);
        Punch(tile, -0.2f);
        if (Select(tile) is { } avatar)
            _onAvatarSelected?.Invoke(avatar);
    }

    /// <summary>
    /// Marks the tile as selected and its avatar as seen. Returns null for a tile without an
    /// avatar, and then the press isn't reported.
    /// </summary>
    AvatarData? Select(SelectableAvatarContainer tile)
    {
        _currentSelection = tile;
        tile.SetSelected(true);
        tile.SetInteractable(false);
        if (tile.GetAvatarData() is not { } avatar)
        {
            Log.Warning("#Avatars#Selected an empty AvatarDisplay");
            return null;
        }
        if (!avatar.HasBeenSeen())
        {
            avatar.SetAsSeen();
            // Comes after SetAsSeen, as the badge reads the stored status.
            tile.UpdateSeenStatusBadge();
        }
        return avatar;
    }

    void Deselect()
    {
        if (_currentSelection is not { } tile)
            return;
        _currentSelection = null;
        Punch(tile, 0.05f);
        tile.SetSelected(false);
        // Select had turned this off; without it the tile couldn't be picked again.
        tile.SetInteractable(true);
    }

    static void Punch(SelectableAvatarContainer tile, float by)
    {
        StopMoving(tile);
        Tween.Punch(tile.face.placement, by, TileSeconds);
    }

    /// <summary>
    /// Resets the scale as well, or a punch that starts in the middle of another tween would begin
    /// from a wrong size.
    /// </summary>
    static void StopMoving(SelectableAvatarContainer tile)
    {
        Tween.Stop(tile.face);
        tile.face.placement.scale = new(1);
    }
}
