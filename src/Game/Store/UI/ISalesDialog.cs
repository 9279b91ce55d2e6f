namespace Gildenrow;

/// <summary>A dialog that sells goods of the street that is played. At the event it closes when that does.</summary>
public interface ISalesDialog;
