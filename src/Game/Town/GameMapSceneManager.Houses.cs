namespace Game;

// The way through a door: the view glides to the house, and she runs in.
public sealed partial class GameMapSceneManager
{
    MapHouseButton? GetMapBuilding(VimoSceneID scene) => m_Buttons.Find(house => house.m_SceneID == scene);

    void OnMapButtonClick(MapHouseButton house)
    {
        if (!m_IsCanDrag) return;
        GameFlurry.DeltaDNA_UIInteraction(house.m_SceneID.ToString(), UIType.Button);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        StartRoutine(Enter(house));
    }

    /// <summary>A story leads her there without a tap.</summary>
    void OnGuideButtonClick(VimoSceneID scene)
    {
        if (GetMapBuilding(scene) is { IsBuilt: true } house) StartRoutine(Enter(house));
    }

    IEnumerator Enter(MapHouseButton house)
    {
        HoldTheTown();
        HideTipHand();
        using var hold = TouchLock.Hold(this);
        var goal = Room.Of(house.m_SceneID)!.House!;
        view.Glide(Before(goal), TownHouse.Closer, 0.8f);
        girl.RunInto(goal.Door);
        corners.Active = false;
        if (house.m_SceneID == VimoSceneID.Contest) SendStars(house.Object);
        yield return Wait.Seconds(1);
        VimoMainController.EnterScene(house.m_SceneID);
        // The switch has the touch from here.
    }

    /// <summary>Where the town is moved when she stands before a house. In a narrow window the beach would otherwise lie beside the picture.</summary>
    Vector2 Before(TownHouse house)
    {
        var (offset, fits) = (house.Door.X * TownHouse.Closer + house.Zoom.X, Math.Max(view.HalfSeen - 200, 0));
        return house.Zoom + new Vector2(Math.Clamp(offset, -fits, fits) - offset, 0);
    }

    /// <summary>Open houses call in turn: a nod of the house and of its sign. When nobody does anything, a hand points at the one where she is
    /// awaited.</summary>
    IEnumerator CallFromDoors()
    {
        for (var i = 0; ; i++)
        {
            yield return Wait.Seconds(1.7f);
            if (!IsFree) continue;
            // She has pulled the town away from under it.
            if (pointedAt != null && MathF.Abs(pointedAt.Object.LocalPosition.X + view.X) > view.HalfSeen) HideTipHand();
            if (muTipHand == null && TouchLight.Idle >= PointingHand.Patience && HouseForHand is { } waits) LeadTo(waits);
            // Where a hand points, no other house calls her away.
            var open = m_Buttons.FindAll(house => house.IsBuilt && (muTipHand == null || house == pointedAt));
            if (open.Count > 0) open[i % open.Count].Call();
        }
    }

    /// <summary>How far from the picture's middle a house may lie and still be seen whole, with what hangs at its roof.</summary>
    float HouseFits => Math.Max(view.HalfSeen - 134, 0);

    /// <summary>The view glides until all of the house is seen.</summary>
    Tween MoveBuildingInScreen(MapHouseButton house, float seconds)
    {
        var offset = house.Object.LocalPosition.X + view.X;
        return view.Glide(new(view.X + Math.Clamp(offset, -HouseFits, HouseFits) - offset, 0), 1, seconds);
    }
}
