namespace Game;

/// <summary>A film in a list: it has a sound when it is tapped, and none when it is dragged.</summary>
public class MapVideoScrollDragButton : VimoScrollDragButton
{
    protected override void OnWake()
    {
        audioPlayType = AudioPlayType.Click;
        base.OnWake();
    }
}
