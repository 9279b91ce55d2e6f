namespace Gildenrow;

/// <summary>A look of trunks, and the template that shows it.</summary>
public class SupportedCrateDisplayType
{
    CrateDisplayDataType _dataType = CrateDisplayDataType.None;
    Template? _template;

    public CrateDisplayDataType DataType => _dataType;
    public Template? template => _template;
}
