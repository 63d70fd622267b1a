namespace Game;

/// <summary>The people in the stands, clapping: everywhere at once. What claps at a place of its own asks `ContestData.PlayCheerSound`.</summary>
static class Crowd
{
    public const string Handclap = "sound_effect/contest_07_handclap", Applause = "sound_effect/contest_08_applauded";

    public static string ByChance => Chance.Happens(0.5f) ? Applause : Handclap;

    public static void Clap(string sound = Applause) => VimoAudio.PlaySound(sound);
}
