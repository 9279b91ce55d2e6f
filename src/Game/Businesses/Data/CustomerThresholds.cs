namespace Gildenrow;

/// <summary>From this many customers on, a business looks busier.</summary>
public class CustomerThresholds
{
    int _threshold;

    public int threshold => _threshold;
}
