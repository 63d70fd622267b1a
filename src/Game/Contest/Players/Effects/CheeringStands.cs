/*
 * Starts the camera flashes once, at a rate that must be set before OnStart, then for six seconds
 * keeps the audience excited and puts new hearts at people's faces.
 */
using Game.Places;

namespace Game;

/// <summary>The people in the stands answer her: their cameras flash, or they jump up and send her hearts.</summary>
public sealed class CheeringStands : Component
{
    const float Seconds = 6;

    static readonly Random dice = new(5);

    public float FlashesEachSecond, HeartsEachSecond;

    Audience? audience;
    Particles? hearts;
    float time, due;

    protected override void OnStart()
    {
        audience = Scenes.FindParts<Audience>().FirstOrDefault();
        hearts = Object.GetBelow<Particles>();
        if (FlashesEachSecond > 0) Scenes.FindParts<Lamps>().FirstOrDefault()?.Flash(Seconds, FlashesEachSecond);
    }

    protected override void OnUpdate()
    {
        if ((time += Clock.Delta) > Seconds || audience == null) return;
        if (HeartsEachSecond == 0 || hearts == null) return;
        audience.Excitement = 1;
        // Fractions carry over between frames: at 20 hearts a second and frames of 0.02 seconds,
        // due grows by 0.4, and the third frame sends one.
        for (due += HeartsEachSecond * Clock.Delta; due >= 1; due--)
        {
            // If Emit adds nothing, the last heart is an older one and must stay where it is.
            var before = hearts.Each.Length;
            hearts.Emit(1);
            if (hearts.Each.Length > before) hearts.Each[^1].Place = audience.SomebodysFace(dice);
        }
    }
}
