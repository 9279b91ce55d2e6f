/*
 * Setup shows the avatar, and both the collect button and the close button end in
 * OnCollectButtonTapped. If an animation was asked for and the HUD has its leaderboard button, the
 * icon is moved out of the dialog and flies there while the dialog closes. Fly then destroys the
 * icon.
 */
namespace Gildenrow;

/// <summary>Shows an avatar that the player has just won.</summary>
public sealed class NewAvatarDialog : DialogBase
{
    const float JumpHeight = 300, TrailSeconds = 2;

    Text _avatarName = null!;
    AvatarIconDisplay _avatarIconDisplay = null!;
    ParticleBurst _trailParticleSystem = null!;

    bool _showCollectAnimation;

    public void Setup(AvatarData avatarData, bool showCollectAnimation)
    {
        _showCollectAnimation = showCollectAnimation;
        _avatarIconDisplay.Setup(avatarData, true, true);
        _avatarName.text = avatarData.displayName;
    }

    public void OnCollectButtonTapped()
    {
        if (_showCollectAnimation && HudManager.current?.leaderboardButton is { } target)
            FlyTo(target.placement);
        Close();
    }

    public override void HandleCloseButtonPress() => OnCollectButtonTapped();

    // Among the effects the icon outlives the dialog.
    void FlyTo(Placement target)
    {
        var icon = _avatarIconDisplay.placement;
        // Read before the icon changes its parent and written back afterwards, so that it doesn't
        // jump on the screen.
        var start = icon.worldPosition;
        ScreenManager.instance.AwaitLanding();
        ScreenManager.instance.SetParentEffectsContainer(icon.sceneObject);
        icon.worldPosition = start;
        _trailParticleSystem.sceneObject.SetParent(icon.sceneObject);
        _trailParticleSystem.placement.worldPosition = start;
        _trailParticleSystem.Play();
        // Runs on the icon and not on the dialog, which closes right away. The target is the
        // icon's local position plus the way from start to target in the new parent's space: from
        // (10, 20), with local points (300, 400) and (50, 60), it is (260, 360).
        _avatarIconDisplay.StartRoutine(Fly(icon, icon.position + icon.parent!.ToLocal(target.worldPosition) - icon.parent.ToLocal(start)));
    }

    static IEnumerator Fly(Placement icon, System.Numerics.Vector2 target)
    {
        yield return Tween.Scale(icon, 0.25f, 0.15f);
        yield return Tween.Jump(icon, target, JumpHeight, 0.6f).Ease(Easing.Linear).After(0.08f);
        HudManager.current?.PlayPlayerProfileButtonGlow();
        yield return Tween.Scale(icon, 0, 0.1f);
        // The trail hangs on the icon, so the shrunken icon stays until the trail has had time to
        // fade.
        yield return new WaitSeconds(TrailSeconds);
        icon.sceneObject.Destroy();
    }
}
