namespace Gildenrow;

public class FinaleBossFightDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(FinaleBossData finaleBossData) { }
}
