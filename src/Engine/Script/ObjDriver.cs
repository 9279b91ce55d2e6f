namespace Gildenrow.Engine;

public static partial class ObjDriver
{
    /// <summary>Fires the button's click, whatever covers it.</summary>
    public static void Tap(SceneObject obj) => obj.Get<Button>()!.onClick.Invoke();
}
