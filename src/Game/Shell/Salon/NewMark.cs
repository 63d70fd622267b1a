namespace Game;

/// <summary>The mark on a thing that she has got and not tried yet.</summary>
public static class NewMark
{
    const string Name = "New";

    static SceneObject? Mark(SceneObject item) => item.Children.FirstOrDefault(child => child.Name == Name && !child.Destroyed);

    public static bool IsNew(this SceneObject item) => Mark(item) != null;

    public static void SetNew(this SceneObject item, bool isNew, float size = 52)
    {
        if (isNew == item.IsNew()) return;
        if (isNew) item.Add(new SceneObject(Name, Kit.Icon("UI/badge_new", size)).At(-36, 38));
        else Mark(item)!.Destroy();
    }
}
