using System.Collections.Generic;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow.Engine;

// Finds the street's panels by their type's name, since the engine doesn't know the game's classes.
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
