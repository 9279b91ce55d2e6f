namespace Gildenrow;

/// <summary>One row of a debug panel: a name and its value, striped by its number.</summary>
public sealed class FieldRowDisplay : Component
{
    Text _fieldText = null!, _valueText = null!;
    Graphic _background = null!;
    Colour _evenColor, _oddColor;

    /// <summary>Replaces the container's rows.</summary>
    public static void Fill(SceneObject container, Template row, IEnumerable<(string name, string value)> rows)
    {
        MapScreen.DestroyChildren(container);
        foreach (var (index, (name, value)) in rows.Index())
            Stage.Create<FieldRowDisplay>(row, container).Render(name, value, index);
    }

    public void Render(string input, string value, int index)
    {
        _fieldText.text = input;
        _valueText.text = value;
        _background.colour = index % 2 == 0 ? _evenColor : _oddColor;
    }
}
