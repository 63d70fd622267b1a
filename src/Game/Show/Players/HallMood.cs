using Game.Places;

namespace Game;

/// The hall lives with her show: the lamps go down for her, cameras flash when something great comes, and everybody jumps up.
sealed class HallMood(SceneObject hall)
{
    const float Polite = 0.35f, CheersFor = 1.8f;

    readonly Lamps? lamps = hall.GetBelow<Lamps>(inactive: true);
    readonly Audience? audience = hall.GetBelow<Audience>(inactive: true);

    /// Only the light that waits for her is left.
    public void GoDark(SceneObject gymnast)
    {
        if (lamps != null) lamps.GoOn(gymnast);
        if (audience != null) audience.Excitement = Polite;
    }

    /// So many seconds from now they have seen it. What ends before that isn't cheered.
    public void Await(float seconds, EngineObject show)
    {
        Stage.After(Math.Max(seconds - 0.5f, 0), show, () => Flash(0.5f, 34));
        Stage.After(seconds, show, Cheer);
        Stage.After(seconds + CheersFor, show, () => { if (audience != null) audience.Excitement = Polite; });
    }

    void Cheer()
    {
        Flash(CheersFor, 18);
        if (audience != null) audience.Excitement = 1;
    }

    void Flash(float seconds, float eachSecond) { if (lamps != null) lamps.Flash(seconds, eachSecond); }
}
