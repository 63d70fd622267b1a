namespace Game;

/// <summary>Shampoo, shower and dryer lie on a tray, one after the other. Each is done when it has been everywhere on her head.</summary>
public sealed class HairSalonAllItemView : Component
{
    const float Move = 0.5f, Hidden = -300, Shown = 92, Aside = 330;

    /// <summary>Units from which a tool is drawn to her hair.</summary>
    const float Drawn = 150;

    /// <summary>Metres from her head's joint to where a tool's point is so high that its handle leaves her eyes free.</summary>
    const float OverEyes = 0.28f;

    // Seconds until a hand shows what to do, and between two times.
    const float Patience = 5, Again = 9.2f, LostWithTool = 1.2f;

    /// <summary>How far that hand rubs to both sides, in units of the interface: as far as her hair is wide.</summary>
    const float Rubs = 130;

    SalonEye eye = null!;
    VimoRoleEntity girl = null!;
    SalonHair hair = null!;
    Action<HairsalonCategory> finished = null!;
    VimoScrollControl list = null!;
    List<HairsalonWaterItem> spots = [];
    SceneObject head = null!, dab = null!, inMirror = null!;
    SceneObject? guide;
    HandTool? tool;
    HairsalonCategory step;
    bool held;
    WaterAndWind flow = null!;
    float idle;

    public static SceneObject Build() => Kit.ItemList(132, 122, horizontal: true, fades: false).Framed(Hue.Sky).At(Aside, Hidden)
        .With<HairSalonAllItemView>(washing => washing.Object.Is(out washing.list));

    // ------------------------------------------------------------------ from the first to the last

    /// <summary>Goes through the washing from shampoo to dryer. `finished` is called after each step.</summary>
    public IEnumerator Wash(SalonEye eye, VimoRoleEntity girl, SalonHair hair, Action<HairsalonCategory> finished)
    {
        this.eye = eye;
        this.girl = girl;
        this.hair = hair;
        this.finished = finished;
        head = girl.Head;
        spots = HairsalonWaterItem.Spread(head, hair.HairRenderer);
        dab = HairsalonWaterItem.Dab(head, girl.Body.GetRenderer(VimoRoleRendererID.Head)!);
        flow = new(girl);

        yield return PlayCategory(HairsalonCategory.Shampoo, "shampoo", new(-32, 30), 1);
        hair.AddMoveHair();
        hair.Wetness = 0.55f;
        yield return PlayCategory(HairsalonCategory.Shower, "shower", new(-18, -2), 2);
        dab.ScaleTo(0, 0.4f).Then(() => dab.Active = false);
        yield return PlayCategory(HairsalonCategory.Direr, "dryer", new(-32, 32), 3);
        hair.RemoveMoveHair();
    }

    IEnumerator PlayCategory(HairsalonCategory now, string picture, Vector2 point, int done)
    {
        step = now;
        list.Clear();
        yield return Wait.EndOfFrame;
        var item = Kit.Item<HandTool>("hair/" + picture, fromLyingList: true, more: it =>
        {
            it.m_DefaultDragType = DragMoveType.Both;
            it.Held = Resources.Load<Sprite>($"hair/{picture}_held");
            it.InHand = 2.2f;
            it.Point = point;
            it.Taken = Take;
            it.BackHome = PutDown;
            it.Works = Work;
            it.Turns = IsLeft;
            (it.Stays, it.Draws, it.Wanted) = (true, Drawn, point => Nearest(point, done));
        });
        Reflect(picture);
        list.GridGroup.Object.Add(item);
        list.UpdateGridNoAnction();
        tool = item.Get<HandTool>();
        idle = 0;
        yield return Object.MoveY(Shown, Move).With(Ease.OutBack);

        while (!spots.TrueForAll(spot => spot.Finished >= done)) yield return null;
        tool!.PutBack();
        finished(now);
        girl.Animation.Play(HairSalonData.CA_Salon_Smile);
        Joy.At(Object, JoyStep.PieceDone);
        hair.PlayFinishedEffect();
        yield return Wait.Seconds(0.45f);
        yield return Object.MoveY(Hidden, Move).With(Ease.InBack);
    }

    // ------------------------------------------------------------------ in the hand

    void Take()
    {
        StopGuide();
        // The hand begins where the tool hangs, not where it still flies.
        idle = Patience - LostWithTool;
        girl.Animation.m_AutoSwitchEanble = false;
        girl.Animation.Play(HairSalonData.CA_Salon_Standby01);
    }

    void PutDown()
    {
        idle = 0;
        girl.Animation.m_AutoSwitchEanble = true;
        if (girl.Animation.CurrAnimData == HairSalonData.CA_Salon_Standby01) girl.Animation.SwitchAnimation();
    }

    void Quiet()
    {
        if (tool != null) VimoAudio.StopOnTarget(tool.Object);
        flow?.Stop();
        if (inMirror != null) inMirror.Active = false;
    }

    /// <summary>True if a place is at the left of her face: the tool's handle always points away from it.</summary>
    bool IsLeft(Vector2 place) => place.X < eye.Get<Camera>()!.ToScreen(head.Position).X - 20 * tool!.Side;

    /// <summary>The tool for a finger that rubs her hair: the one that lies on the tray, until it has done its work.</summary>
    public HandTool? ToolFor(Vector2 place) =>
        tool is { Destroyed: false } && tool.Wanted!(place) != null && Object.LocalPosition.Y >= Shown - 1 && spots.Exists(spot => Vector2.Distance(Seen(spot), place) < Drawn * Window.Size.Y / Canvas.UsualHeight) ? tool : null;

    Vector2 Seen(HairsalonWaterItem spot) => eye.Get<Camera>()!.ToScreen(spot.Object.Position).AsVector2();

    /// <summary>The place on her hair that the tool works on. It lies half-way from its point to its middle, so that a finger needn't leave her hair
    /// to get everywhere.</summary>
    Vector2 Under(Vector2 point) => point with { X = (point.X + tool!.MiddleOnScreen.X) / 2 };

    /// <summary>The place next to the tool's point where it would still do something; null when all is done.</summary>
    Vector2? Nearest(Vector2 point, int done)
    {
        var left = spots.FindAll(spot => !spot.IsDone(done));
        if (left.Count == 0) return null;
        var (aside, room) = (point - Under(point), (step == HairsalonCategory.Shampoo ? 20 : 70) * Window.Size.Y / Canvas.UsualHeight);
        var overEyes = eye.Get<Camera>()!.ToScreen(head.ToWorld(new(0, OverEyes, 0))).Y;
        // Anywhere above a place is near enough.
        return left.Select(spot => Seen(spot) + aside is var place ? new Vector2(Math.Clamp(point.X, place.X - room, place.X + room), Math.Max(point.Y, Math.Max(place.Y - room, overEyes))) : default)
            .MinBy(place => Vector2.DistanceSquared(place, point));
    }

    void Work(Vector2 point)
    {
        var camera = eye.Get<Camera>()!;
        var place = camera.ToWorld(new(point, Vector3.Distance(camera.Object.Position, head.Position)));
        var units = Canvas.UsualHeight / Window.Size.Y / 100;
        var middle = tool!.MiddleOnScreen;
        var under = Under(point);
        foreach (var spot in spots)
        {
            var way = (under - Seen(spot)) * units;
            if (step == HairsalonCategory.Shampoo && spot.ShowPaoHit(way))
            {
                VimoAudio.PlayOnTarget(tool!.Object, "sound_effect/hair_01_shampoo");
                flow.Foam();
                if (!dab.Active && spots.Count(each => each.hasShowPao) == 4)
                {
                    var size = dab.LocalScale;
                    dab.Active = true;
                    dab.LocalScale = new(0.01f);
                    dab.ScaleTo(size, 0.6f).With(Ease.OutBack);
                }
                break;
            }
            if (step == HairsalonCategory.Shower) spot.ClearPaoHit(way);
            if (step == HairsalonCategory.Direr) spot.ClearWaterHit(way);
        }
        inMirror.Active = true;
        // Before her face: in the mirror her head covers a part of it.
        inMirror.Position = camera.ToWorld(new(middle, Vector3.Distance(camera.Object.Position, head.Position))) with { Z = head.Position.Z + 0.22f };
        var sprite = inMirror.Get<SpaceSprite>()!;
        if (sprite.Texture is { } shown) sprite.Width = -tool.Side * sprite.Height * shown.Width / shown.Height;
        if (step == HairsalonCategory.Shower) flow.Pour(place, tool);
        if (step == HairsalonCategory.Direr) flow.Blow(place, tool);
    }

    /// <summary>The tool is drawn before the whole room. The mirror shows a second picture of it, with left and right exchanged.</summary>
    void Reflect(string picture)
    {
        if (inMirror == null) inMirror = new SceneObject("InMirror") { Layer = SalonMirror.OtherWallLayer }.With<SpaceSprite>().Enter();
        inMirror.Active = false;
        inMirror.Get<SpaceSprite>()!.Stand($"hair/{picture}_held", 0.155f);
    }

    protected override void OnLateUpdate()
    {
        if (girl == null || spots.Count == 0) return;
        var before = held;
        held = tool is { Destroyed: false, InUse: true, Hangs: false };
        if (before && !held) Quiet();
        if (!before && held)
        {
            StopGuide();
            idle = 0;
        }
        flow.ReachHer(held ? step : HairsalonCategory.None);

        // Wetter with the shower, drier with each place that has been blown dry.
        var (rinsed, dry) = (spots.Count(spot => spot.hasShowWater) / (float)spots.Count, spots.Count(spot => spot.hasClearWater) / (float)spots.Count);
        var wanted = (0.55f + 0.45f * rinsed) * (1 - dry);
        hair.Wetness += (wanted - hair.Wetness) * 0.06f;

        if (!held) PlayGuide();
    }

    // ------------------------------------------------------------------ a hand shows what to do

    void PlayGuide()
    {
        if (tool == null || tool.Destroyed || Object.LocalPosition.Y < Shown - 1) return;
        idle += Clock.Delta;
        if (idle < Patience) return;
        idle = Patience - Again;
        StopGuide();
        guide = VXGuideDrag.ShowTwice(tool, () => VXTool.GetSceneToUIWorldPos(head.ToWorld(new(0, OverEyes, 0))) + new Vector3(tool.Point.X * tool.InHand / Canvas.UnitsPerMetre, 0, 0), Rubs);
    }

    void StopGuide()
    {
        if (guide != null) guide.Destroy();
        guide = null;
    }

    /// <summary>Puts everything away, also when she goes home in the middle of the washing.</summary>
    public void Stop()
    {
        StopAllRoutines();
        if (spots.Count == 0) return;
        Quiet();
        StopGuide();
        foreach (var spot in spots)
            if (spot != null) spot.Object.Destroy();
        if (dab != null) dab.Destroy();
        flow?.Calm();
        spots = [];
    }
}
