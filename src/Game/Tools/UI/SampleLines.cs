namespace Gildenrow;

/// <summary>For views whose template holds one sample of a line that they repeat.</summary>
static class SampleLines
{
    /// <summary>Puts a filled copy for each item beside the sample, and hides the sample.</summary>
    public static void CopyForEach<TView, TItem>(this TView sample, IEnumerable<TItem> items, Action<TView, TItem> fill)
        where TView : Component
    {
        foreach (var item in items)
            fill(Stage.Copy(sample.sceneObject).Get<TView>()!, item);
        sample.sceneObject.SetActive(false);
    }
}
