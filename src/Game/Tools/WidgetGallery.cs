/*
 * Fills the gallery's list, grid and layouts with sample content when it starts, and puts three
 * icons into different states. WidgetGalleryRow keeps the value given to SetData and writes it out
 * in Refresh.
 */
namespace Gildenrow;

/// <summary>Gives the widgets of the gallery something to show.</summary>
public sealed class WidgetGallery : Component
{
    ListBase _list = null!;
    AspectRatioGridLayout _grid = null!;
    TemplateGroup _layouts = null!;
    Template _row = null!, _thing = null!;
    LoadingApprovalIcon[] _answers = [];

    protected override void OnStarted()
    {
        _list.Initialize(Enumerable.Range(1, 40).Select(number => $"Row {number} of 40"), _row);
        _grid.Display(MakeThings(7));
        _layouts.DisplayTemplate(MakeThings(2));
        // _answers needs at least three icons, or the indexing throws.
        _answers[0].SetLoading();
        _answers[1].SetAccepted();
        _answers[2].SetRejected();
    }

    SceneObject[] MakeThings(int count) => Enumerable.Range(0, count).Select(_ => Stage.Create(_thing, sceneObject)).ToArray();
}

public sealed class WidgetGalleryRow : ListPanelItemBase
{
    Text _text = null!;
    object? _data;

    public override void SetData<T>(T data) => _data = data;
    /// <summary>
    /// Null data gives an empty text.
    /// </summary>
    public override void Refresh() => _text.text = $"{_data}";
}
