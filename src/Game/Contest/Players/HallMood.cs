using Game.Places;

namespace Game;

/// <summary>The hall lives with her show: the lamps go down for her, cameras flash when something great comes, and everybody jumps up.</summary>
sealed class HallMood(SceneObject hall, ContestData contest)
{
    const float Polite = 0.35f, CheersFor = 1.8f;

    /// <summary>How loud the tune is: as ever, while everybody holds their breath, and under the cheers.</summary>
    const float Usual = 1, Hushed = 0.4f, Cheered = 0.75f;

    readonly Lamps? lamps = hall.GetBelow<Lamps>(inactive: true);
    readonly Audience? audience = hall.GetBelow<Audience>(inactive: true);

    /// <summary>Turns the lamps down, until only the light that waits for her is left.</summary>
    public void GoDark(SceneObject gymnast)
    {
        if (lamps != null)
        {
            lamps.Goal = 1;
            lamps.GoOn(gymnast, seenBy: GameCameraAniControl.Watching);
        }
        if (audience != null) audience.Excitement = Polite;
    }

    /// <summary>Everybody calls for her, before she comes.</summary>
    public void Welcome(float seconds, EngineObject show)
    {
        Flash(seconds, 24);
        if (audience == null) return;
        audience.Excitement = 1;
        Stage.After(seconds, show, () => audience.Excitement = Polite);
    }

    /// <summary>The hall cheers in so many seconds, unless `show` is destroyed before.</summary>
    public void Await(float seconds, EngineObject show)
    {
        Stage.After(Math.Max(seconds - 0.5f, 0), show, () =>
        {
            Flash(0.5f, 34);
            contest.FadeTune(Hushed, 0.3f);
        });
        Stage.After(seconds, show, Cheer);
        Stage.After(seconds + CheersFor, show, () =>
        {
            if (audience != null) audience.Excitement = Polite;
            contest.FadeTune(Usual, 1);
        });
    }

    void Cheer()
    {
        Flash(CheersFor, 18);
        contest.FadeTune(Cheered, 0.1f);
        if (audience != null) audience.Excitement = 1;
    }

    /// <summary>Little stars where she lands.</summary>
    public void Sparkle(VimoRoleEntity gymnast)
    {
        Vector3 left = gymnast.Bone("L Foot").Position, right = gymnast.Bone("R Foot").Position;
        var place = left.Y < right.Y ? left : right;
        var stars = new SceneObject("Landing") { LocalPosition = place with { Y = place.Y + 0.04f } }.With<Particles>(each =>
        {
            each.Texture = Resources.Load<Picture>("Particles/star");
            each.Burst = 26;
            each.Duration = 0.1f;
            each.Life = (0.4f, 0.8f);
            each.Speed = (0.7f, 1.9f);
            each.Spread = 75;
            each.Size = (0.025f, 0.055f);
            each.Spin = (-260, 260);
            each.Pull = new(0, -3.2f, 0);
            each.Drag = 1.4f;
            each.Colors = [Color.Hex("#FFD84A"), Color.Hex("#FF8FC0"), Color.Hex("#8FE3FF"), Color.White];
            each.ColorOverLife = [Color.White, Color.White, Color.Clear];
        }).Enter();
        stars.Destroy(1);
    }

    void Flash(float seconds, float eachSecond) { if (lamps != null) lamps.Flash(seconds, eachSecond); }
}
