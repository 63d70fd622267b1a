namespace Game;

/// <summary>A tool with one of the room's paints.</summary>
public sealed class MakeupItemButton : FaceTool
{
    public VimoMakeupItemData m_ItemData = null!;

    public static SceneObject Build(VimoMakeupItemData item) =>
        Build<MakeupItemButton>($"{item.Category}_{item.m_Index + 1:D3}", item.m_IconPaths[0], item.m_IconPaths[1], button =>
        {
            button.CurCategory = item.Category;
            button.m_ItemData = item;
        });

    /// <summary>True if she was given this paint and hasn't tried it yet.</summary>
    public bool IsNew
    {
        get => Object.IsNew();
        set => Object.SetNew(value);
    }
}
