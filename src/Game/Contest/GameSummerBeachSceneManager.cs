using Game.Places;

namespace Game;

/// <summary>The contest on the beach. The week decides on the apparatus, everybody comes in summer clothes, and once a day there is a
/// reward.</summary>
public sealed class GameSummerBeachSceneManager : ContestScene
{
    const string m_CharacterSummerCloth = "summer_001_001";

    /// <summary>The two rivals beside her on the podium wear two of these.</summary>
    readonly List<string> m_OtherSummerCloths = [.. Rivals.SummerSuits];

    [Inject] GameXKRControl XKRControl { get; set; } = null!;

    GameSummerBeachRewardPopup m_SummerBeachRewardPopup = null!;

    /// <summary>The clothes in which she came. She gets them back when she leaves.</summary>
    List<string> m_RecordClothIds = [];

    static readonly Room About = new(VimoSceneID.SummerBeach, "SummerBeach")
    {
        House = new(Hue.Gold, "sun", Sign: new(60, 0), Zoom: new(1186, -164), Door: new(-1100, 0)),
        Told = "SummerBeach",
        Music = null,
        Trains = SkillTrack.Dance,
        Module = typeof(ContestSceneModule),
    };

    [Scene("SummerBeach")]
    static IEnumerable<SceneObject> Scene() => Build<GameSummerBeachSceneManager>("Places/BeachArena", more: scene => GameSummerBeachRewardPopup.Build().Is(out scene.m_SummerBeachRewardPopup));

    GameXKRSummerBeachUnit Summer => XKRControl.SummerBeachUnit;

    protected override GameRoleID Coach => GameRoleID.Coach_Summer;

    // ------------------------------------------------------------------ the apparatus of the week

    protected override void OnCurtainOpening()
    {
        base.OnCurtainOpening();
        contestData.CurContestType = Summer.CurSummerBeach;
        hall.Get<Lanterns>()!.Late = LiveCalendar.LightFor(recordStateModel) != "";
        Choice.Init();
        SetRoleAnimator();
        ContestNews.Tell(ContestStep.Start, gameGlobalData);
        steps.Happened(ContestEvent.ApparatusGiven);
        // Whoever was invited knows already what there is this week.
        if (!gameGlobalData.IsEnterBeachFromEventPopup && !Summer.SummerBeachFinished) m_SummerBeachRewardPopup.Init(false);
    }

    protected override void Begin()
    {
        var waves = new SceneObject("Waves");
        Object.Add(waves);
        VimoAudio.PlayOnTarget(waves, "sound_effect/beach_waves", loop: true);
        gameGlobalData.IsEnterBeachFromEventPopup = false;
        Summer.ChangeStatusSummerBeachEventShowed();
    }

    // ------------------------------------------------------------------ summer clothes

    /// <summary>Only for today: the wardrobe remembers what she came in.</summary>
    protected override void Dress()
    {
        m_RecordClothIds = Girl.Dress.GetAllDressIds();
        Girl.IsDressRecordActive = false;
        Girl.Dress.AddDressItem(m_CharacterSummerCloth);
        shapingRoleData.SetRoleData(Girl, gameGlobalData.curRoleInfos);
        while (m_OtherSummerCloths.Count > 2) m_OtherSummerCloths.RemoveAt(Chance.Index(m_OtherSummerCloths.Count));
        if (Chance.Happens(0.5f)) m_OtherSummerCloths.Reverse();
    }

    protected override void Undress()
    {
        Girl.Dress.RemoveDressItem(m_CharacterSummerCloth);
        Girl.Dress.AddDressItem(m_RecordClothIds);
        Girl.IsDressRecordActive = true;
    }

    protected override void DressRival(VimoRoleEntity rival, int number) => Rivals.DressForTheBeach(rival, m_OtherSummerCloths[number]);

    // ------------------------------------------------------------------ the podium, and the reward of the day

    protected override SceneObject BuildPodium() => VimoLoad.Instantiate("Places/BeachPodium")!;

    /// <summary>Behind the three of them the sun goes down.</summary>
    protected override void GoToPodium(SceneObject hall) => View.SunsetPodium.Place(hall);

    protected override bool IsEntertained => base.IsEntertained || m_SummerBeachRewardPopup.Object.Active;

    protected override void Earn() => Summer.Owe();

    /// <summary>Gives her the reward of the day, at most one a day.</summary>
    protected override IEnumerator Reward()
    {
        if (!Summer.IsOwed) yield break;
        var given = false;
        m_SummerBeachRewardPopup.onRewarded = () => given = true;
        m_SummerBeachRewardPopup.Init(true);
        // Whoever closes the calendar has seen enough.
        yield return Wait.Until(() => given || !m_SummerBeachRewardPopup.Object.Active);
    }
}
