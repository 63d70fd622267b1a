namespace Quorvel;

public static class ComponentUtils
{
    /// <summary>On an object of its own, named after it unless told otherwise.</summary>
    public static TComponent CreateComponentObject<TComponent>(bool dontDestroy = true, string name = "") where TComponent : Component, new()
    {
        var home = new SceneObject(name == "" ? typeof(TComponent).Name : name).Enter();
        if (dontDestroy) home.KeepAcrossScenes();
        return home.Add<TComponent>();
    }
}
