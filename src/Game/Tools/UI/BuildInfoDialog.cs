/*
 * Fills its labels from ManifestInfoHelper once, when the panel is created; values that change
 * later appear only after another call of Show.
 */
namespace Gildenrow;

/// <summary>Debug panel: which build this is.</summary>
public sealed class BuildInfoDialog : DialogBase
{
    Text _scmBranch = null!, _scmCommitId = null!, _buildNumber = null!, _cloudBuildTarget = null!, _environment = null!;

    protected override void OnCreated() => Show();

    public void Show()
    {
        // The line break puts the branch below its caption, as with the commit; the other values
        // follow theirs directly.
        _scmBranch.text = $"scmBranch : \n{ManifestInfoHelper.scmBranch}";
        _scmCommitId.text = $"scmCommitID : \n{ManifestInfoHelper.scmCommit}";
        _buildNumber.text = $"Build Number : {ManifestInfoHelper.buildNumber}";
        _cloudBuildTarget.text = $"Cloud Build Target : {ManifestInfoHelper.cloudBuildTargetName}";
        _environment.text = $"Environment : {ManifestInfoHelper.environment}";
    }
}
