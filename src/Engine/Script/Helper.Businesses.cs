using System.Collections.Generic;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow.Engine;

// The panels of the street, known here by name only.
public static partial class Helper
{
    const string Panel = "MapPanelItem";

    public static class TestBusiness
    {
        public static SceneObject? GetBusinessGameObjByName(string nameOfBusiness) => Helper.GetBusinessGameObjByName(nameOfBusiness);
    }

    /// <param name="nameOfBusiness">As the player reads it.</param>
    public static SceneObject? GetBusinessGameObjByName(string nameOfBusiness) =>
        FindObjects(By.COMPONENT, Panel).Find(panel => CallComponentMethod<string>(panel, Panel, "BusinessDisplayName") == nameOfBusiness);

    public static List<SceneObject> GetAllCollectableBusinesses() =>
        FindObjects(By.COMPONENT, Panel)
            .FindAll(static panel => CallComponentMethod<SceneObject>(panel, Panel, "collectButton").activeSelf);
}
