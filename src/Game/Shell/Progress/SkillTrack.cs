namespace Game;

/// <summary>Her three skills: how far each has come, and how it rises.</summary>
public static class Skills
{
    /// <summary>What the skills are called outside the game.</summary>
    static readonly string[] keys = ["Style", "Skills", "Dance"];

    public static (int Level, float Progress) Of(GameRecordStateModel record, SkillTrack track) => track switch
    {
        SkillTrack.Style   => (record.styleLevel, record.styleProgress),
        SkillTrack.Fitness => (record.fitnessLevel, record.fitnessProgress),
        _                  => (record.danceLevel, record.danceProgress),
    };

    /// <summary>How much of a level one training brings: half of it at first, then less and less.</summary>
    public static float Gain(int level) => Math.Max(0.15f, 0.5f - 0.05f * (level - 1));

    /// <summary>Trains a skill. Returns where its bar begins and ends; an end above 1 means that a level was passed.</summary>
    public static (float From, float To) Train(GameRecordStateModel record, SkillTrack track)
    {
        var (level, from) = Of(record, track);
        var to = from + Gain(level);
        (level, var progress) = (level + (int)to, to % 1);
        switch (track)
        {
            case SkillTrack.Style:   record.styleProgress = progress; record.styleLevel = level; break;
            case SkillTrack.Fitness: record.fitnessProgress = progress; record.fitnessLevel = level; break;
            default:                 record.danceProgress = progress; record.danceLevel = level; break;
        }
        VimoFlurry.LogEvent("Skills_Progress", keys[(int)track], $"Level_{level}_Skill_{MathF.Round(progress * 100)}");
        return (from, to);
    }
}
