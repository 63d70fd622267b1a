using Game;

namespace Robot;

/// <summary>What a whole visit to a room gives her: her star, and all that her next show knows of it.</summary>
sealed record Won(int Stars, int Visits, bool Trained, bool Healthy, bool Rosy, bool Best, double Style, double Fitness, int Hair, int Gym, bool KnowsGym)
{
    /// <summary>Where there are coins and a bar.</summary>
    public static readonly VimoSceneID[] Rooms =
        [VimoSceneID.Dressup, VimoSceneID.Makeup, VimoSceneID.Hairsalon, VimoSceneID.NailSalon, VimoSceneID.Spa, VimoSceneID.Clinic, VimoSceneID.Gym];

    public static Won In(VimoSceneID room)
    {
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        var achieved = VimoRoot.GetInstance<GameCenterRecordModel>();
        return new(record.currentStar, record.GetInt(room.ToString()), record.FitnessUse, record.FitnessIAPUse, record.StyleIAPUse, record.FirstScore,
            Skill(SkillTrack.Style), Skill(SkillTrack.Fitness), achieved.CompleteHairSalonTime, achieved.CompleteGymTime, record.GetBool("isNotFirstGym"));

        double Skill(SkillTrack track) => Skills.Of(record, track) is var (level, progress) ? Math.Round(level + progress, 3) : 0;
    }

    /// <summary>Once more. Her first whole visit to each of the last three makes her next show the best, when she has given some.</summary>
    public Won After(VimoSceneID room)
    {
        var (gym, clinic, spa) = (room == VimoSceneID.Gym, room == VimoSceneID.Clinic, room == VimoSceneID.Spa);
        static double Learnt(double skill) => Math.Round(skill + Skills.Gain((int)skill), 3);
        var most = VimoRoot.GetInstance<GameRecordStateModel>().maxStar;
        return new(Math.Min(Stars + 1, most), Visits + 1, Trained || gym || clinic, Healthy || clinic, Rosy || spa, Best || gym || clinic || spa,
            gym || clinic ? Style : Learnt(Style), gym || clinic ? Learnt(Fitness) : Fitness, room == VimoSceneID.Hairsalon ? Hair + 1 : Hair, gym ? Gym + 1 : Gym, KnowsGym || gym);
    }
}
