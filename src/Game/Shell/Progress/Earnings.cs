namespace Game;

/// <summary>What the end of a scene brings her: a star, and progress in a skill. Both are hers at once, however late they are shown.</summary>
public sealed record Earnings(int StarsBefore, SkillTrack Track, int Level, float From, float To)
{
    public static Earnings Collect(VimoSceneID scene, GameRecordStateModel record, ProgressData progress)
    {
        var stars = record.currentStar;
        if (scene != VimoSceneID.Contest)
        {
            record.currentStar = Math.Clamp(stars + 1, 0, record.maxStar);
            progress.AddSceneFinishStar(scene);
        }
        var track = Room.Of(scene)?.Trains ?? SkillTrack.None;
        if (track == SkillTrack.None) return new(stars, track, 0, 0, 0);
        var (level, _) = Skills.Of(record, track);
        var (from, to) = Skills.Train(record, track);
        return new(stars, track, level, from, to);
    }
}
