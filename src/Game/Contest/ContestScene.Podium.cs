using Game.Places;

namespace Game;

// The podium: her place is known, two rivals stand beside her, and her medal is hung round her neck.
public abstract partial class ContestScene
{
    sealed record Rival(int Number, VimoRoleEntity Role);

    readonly List<Rival> m_PrideRoles = [];
    readonly List<GameFollowName> tags = [];
    SceneObject? m_Podium, herMedal;

    Routine? rivalsCome;

    int[] rivals = [];

    /// <summary>Builds the podium and the rivals while the judge is still speaking, so that nobody waits for them later.</summary>
    IEnumerator BringRivals()
    {
        m_Podium = BuildPodium();
        m_Podium.Active = false;
        foreach (var number in rivals)
        {
            yield return Wait.EndOfFrame;
            var rival = Rivals.Instance.Bring(number, m_Podium);
            DressRival(rival, m_PrideRoles.Count);
            m_PrideRoles.Add(new(number, rival));
        }
    }

    IEnumerator GetPride()
    {
        if (contestData.MarksFilm != null) contestData.MarksFilm.End();
        yield return rivalsCome ??= StartRoutine(BringRivals());
        if (m_RoleCoach != null) m_RoleCoach.Object.Active = false;
        GoToPodium(hall);
        m_Podium!.Active = true;

        var shows = recordStateModel.ShowCompleteTimes;
        var place = gameGlobalData.RankNum(shows);
        var step = contestData.podiumPos[place - 1];
        (GirlPlace.LocalPosition, GirlPlace.LocalAngles) = (default, default);
        (Girl.Object.LocalPosition, Girl.Object.LocalAngles) = (step, default);
        Girl.Animation.SetAnimatorController("contest_end_animator");
        Girl.Animation.m_CrossEnable = true;
        Girl.Animation.PlayList([contestData.ContestPose, contestData.ContestStandBy]);
        m_Podium.Get<Podium>()!.Shine(step);

        // Before the name tags come: they look for room in the film's picture.
        var film = PodiumFilm.On(m_Podium, eye, step);
        film.Others = [.. m_PrideRoles.Select(rival => rival.Role.Object)];
        film.Play(PodiumFilm.Coming);
        Stage.After(0.5f, film, () => Girl.Say("salon_smile", "face_happylook", "du_pose02"));
        PlaceRivals(place);
        if (shows > 1) leaderboards.OthersCompete([.. tags.Select(tag => tag.Country.countryName)]);
        leaderboards.OnContest();
        var own = new CountryData(recordStateModel.CountryName, recordStateModel.CountryIconName, recordStateModel.CountryScore, isMy: true);
        NameTag(Girl.Object, gameGlobalData.HerName, own, gameGlobalData.CurContestScore, place);
        yield return GoesOn.After(1);
        var neck = Girl.Object.Position + new Vector3(0, 0.86f, 0.1f);
        prize.Neck = () => GameFollowName.OnScreen(prize.Object, eye, neck);
        Gaze.AtFinger(Girl, point => eye.ToWorld(new(point, Vector3.Distance(eye.Object.Position, neck) - 0.6f)));
        prize.ShowMedal(place, () => StartRoutine(Crown(place, film)));
    }

    /// <summary>The rivals take the places that are left, in order, with a medal each and points for their countries.</summary>
    void PlaceRivals(int herPlace)
    {
        int[] places = [.. Enumerable.Range(1, 3).Where(place => place != herPlace)];
        for (var i = 0; i < m_PrideRoles.Count; i++)
        {
            var (number, girl) = m_PrideRoles[i];
            var (place, points) = (places[i], GameGlobalData.PointsFor(places[i]));
            girl.Object.LocalPosition = contestData.podiumPos[place - 1];
            Hang(VimoLoad.Instantiate($"Prize/rank_{place}", girl.Object, VimoLoad.TransStayOption.Local), girl);
            girl.Object.Add<WinnerAnimControl>().InitData(girl, number, highest: place == 1);
            NameTag(girl.Object, leaderboards.NameOf(number), leaderboards.AddCountryPoints(Rivals.Instance.FlagOf(number), points), points, place);
        }
    }

    /// <summary>From now on the medal moves with the girl's neck.</summary>
    static void Hang(SceneObject? medal, VimoRoleEntity girl)
    {
        if (medal == null) return;
        medal.Get<ClipPlayer>()?.Stop();
        medal.SetParent(girl.Bone("Neck"));
        medal.SetZero();
    }

    void NameTag(SceneObject girl, string name, CountryData country, int points, int place)
    {
        var tag = GameFollowName.Build(place switch { 1 => Hue.Gold, 2 => Hue.Violet, _ => Hue.Pink });
        prize.Object.Parent!.Add(tag);
        tag.SiblingIndex = 0;
        var names = tag.Get<GameFollowName>()!;
        // All three in a row, on the floor before the steps.
        names.m_OffsetPos = new(0, -girl.Position.Y - 0.02f, 0.9f);
        names.InitFollowParent(girl, name, country, points);
        tags.Add(names);
    }

    /// <summary>Takes off her medal and everything else that belongs to the podium, before she leaves.</summary>
    void TakeOffMedal()
    {
        if (herMedal != null) herMedal.Destroy();
        if (Girl.Object.Get<Gaze>() is { } gaze) gaze.Destroy();
        Girl.Object.LocalPosition = default;
    }

    /// <summary>The hall's tune makes way for hers. Its first bar is quiet and lasts while she bows; with her jump everything comes at
    /// once.</summary>
    IEnumerator Rejoice(int place)
    {
        Get<GameMusicControl>()!.StopAnimBgMusic(atOnce: true);
        VimoAudio.PlayBgMusic("bgm/medal", softly: false);
        VimoAudio.PlaySound("sound_effect/medal");
        ContestData.PlayCheerSound(m_Podium, 0.3f, Crowd.ByChance);
        // The medal lies on her shoulders, and then she jumps.
        const float hangs = 0.7f, calls = 0.35f;
        yield return Wait.Seconds(hangs);
        Girl.Say("face_look");
        yield return Wait.Seconds(Podium.UntilSheJumps - hangs - calls);
        Girl.Say("clinic_win", "salon_win", "du_pose03");
        yield return Wait.Seconds(calls);
        VimoAudio.PlaySound(place == 1 ? "sound_effect/cheer_3" : "sound_effect/cheer_2", volume: 0.7f);
    }

    /// <summary>The medal comes down over her head, she jumps, and the moment is kept in a picture.</summary>
    IEnumerator Crown(int place, PodiumFilm film)
    {
        foreach (var tag in tags) tag.ShowFinalScore();
        // It isn't destroyed: her eyes would stay turned to where they look now.
        if (Girl.Object.Get<Gaze>() is { } gaze) gaze.At = () => null;
        Girl.Animation.m_AutoSwitchEanble = false;
        Girl.Animation.PlayList([contestData.ContestWinnig, new("com_standby", wrapMode: WrapMode.Loop)]);
        herMedal = VimoLoad.Instantiate($"Prize/rank_{place}", Girl.Object, VimoLoad.TransStayOption.Local);
        herMedal?.Get<ClipPlayer>()?.Play("winning");
        StartRoutine(Rejoice(place));
        contestData.CurMyRank = place;
        foreach (var (_, rival) in m_PrideRoles) rival.Object.Get<WinnerAnimControl>()!.Applaud(Girl.Object.Position);
        film.Play(PodiumFilm.Crowning);
        m_Podium!.Get<Podium>()!.Celebrate(place);

        yield return Wait.Seconds(3.6f);
        contestData.m_CurVideoImage = VXShot.GetScreenShotWithRect(0, 0, 870, 520.5f, eye);
        yield return GoesOn.After(0.9f);
        Hang(herMedal, Girl);
        foreach (var tag in tags) tag.Object.Active = false;
        VimoMainController.ShowPopup("Popup/SharePopup", IModalMaskType.NonMasked);
    }
}
