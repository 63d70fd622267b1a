/*
 * Powders her spots away: each dab wipes the place it touches, and once m_ConcealerData has them
 * all the tool puts itself back, which leads through LetGo to End and its report.
 */
namespace Game;

/// <summary>A soft puff: powder flies, and the four spots are gone.</summary>
public sealed class SpaConcealerButton : SpaDragButton
{
    const float SquaredReach = 0.004f;

    static Particles Powder => Data.m_Particle.Powder;

    protected override void OnStart()
    {
        base.OnStart();
        Data.m_ConcealerData.Clear();
    }

    protected override IEnumerable<Vector2> Missing => Data.m_ConcealerData.Missing;

    protected override void Touch(Hit hit, Vector2 screen)
    {
        // One stroke is worked in up to 30 steps, so more may follow the last spot; they mustn't
        // set off the ending again.
        if (Data.m_ConcealerData.IsAllFinished) return;
        Her.Wipe(m_category, hit.Uv);
        Data.m_Particle.Keep(Powder, screen);
        Her.Soft.Feel("cheekUp", 60);
        if (Data.m_ConcealerData.Reach(hit.Uv, SquaredReach))
        {
            Reached();
            VimoAudio.PlaySound("sound_effect/button_click_03");
        }
        if (!Data.m_ConcealerData.IsAllFinished) return;
        Her.EraseTextures(m_category);
        Her.PlayFaceEffect();
        PutBack();
    }

    protected override void Miss()
    {
        Powder.Stop();
        Her.Soft.Feel("cheekUp", 0);
    }

    protected override void End()
    {
        Miss();
        // Let go too early, it reports nothing and can be taken up again.
        if (!Data.m_ConcealerData.IsAllFinished) return;
        // She has powder in her nose.
        Her.Soft.Shake();
        Report();
    }
}
