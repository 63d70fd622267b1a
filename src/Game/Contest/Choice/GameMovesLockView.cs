namespace Game;

/// <summary>The tray on which a group of moves lies, with its name. The first time she sees a group its shield shines in the middle of the
/// screen, flies to the tray, and the moves get their colours.</summary>
public sealed class GameMovesLockView : GameView
{
    const string DANCE_SKILL_ITEM_LOCK_PATH = "Update/MovesLockParent";
    const float High = 118, Title = 34, Shield = 46, Large = 180, BetweenShields = 250;

    /// <summary>Seconds that the list needs to bring it into view, and until the next shield may fly.</summary>
    const float Scrolls = 0.3f;
    public const float Turn = 0.7f;

    /// <summary>The shields come so low that her face stays free above them.</summary>
    const float LowEnough = -126;

    /// <summary>Shields stand for how hard something is.</summary>
    static readonly string[] shields = ["segment_00", "segment_01", "segment_02"];

    [Inject] GameRecordStateModel gameRecordStateModel { get; set; } = null!;

    Text m_LevelName = null!;
    Image m_Status = null!, tray = null!;
    SceneObject m_Title = null!;
    int m_OldGYMLevel;
    List<GameDanceSkillListItemButton> m_SkillItemBtns = [];

    /// <summary>The key under which her record keeps that she has been shown this group.</summary>
    public static string KeyOf(int group) => "gamemoveslocklevel_" + group;

    public bool IsNeedShowUnlockEffect => !gameRecordStateModel.HasKey(KeyOf(m_OldGYMLevel));

    [Template(DANCE_SKILL_ITEM_LOCK_PATH)]
    static SceneObject Template() => new SceneObject("MovesLockParent").With<GameMovesLockView>(view =>
    {
        // No rectangle of its own: the grid of the list puts only the moves in order.
        var empty = Kit.Icon(shields[0], Shield).At(-112, 8);
        empty.Get<Image>()!.Color = Color.White.WithAlpha(0.35f);
        view.Object.Add(
            Kit.Picture("UI/rounded", 276, Title + 26).At(0, High / 2 + 8).Add(
                Kit.Words("", 26, 210, 32, words => words.Color = Color.White).At(16, 9).Is(out view.m_LevelName),
                empty,
                Kit.Icon(shields[0], Shield).At(-112, 8).Is(out view.m_Status)).Is(out view.m_Title),
            Kit.Picture("UI/rounded", 100, High).Is(out view.tray));
        view.m_Status.Fill = ImageFill.FromBottom;
    });

    /// <summary>Makes a tray in the list of moves. It lies below them.</summary>
    public static GameMovesLockView Create(SceneObject grid)
    {
        var view = VimoLoad.Instantiate<GameMovesLockView>(DANCE_SKILL_ITEM_LOCK_PATH, grid, VimoLoad.TransStayOption.Local)!;
        view.Object.SiblingIndex = 0;
        return view;
    }

    public void Init(int level, int group, IReadOnlyList<GameDanceSkillListItemButton> all)
    {
        m_OldGYMLevel = group;
        Object.Name = "movelock_" + level;
        m_SkillItemBtns = [.. all.Where(item => item.DanceSkillData.m_LockLevel == group)];
        m_LevelName.Content = GameLocalization.Get($"txt_gym_level_{group:D2}");
        var color = MoveCard.ColorOf(group);
        tray.Color = color;
        m_Title.Get<Image>()!.Color = Color.Lerp(color, Color.Hex("#3A1D5E"), 0.25f);
        foreach (var shield in m_Title.GetAll<Image>(inactive: true).Skip(1)) shield.Sprite = Resources.Load<Sprite>(shields[group % shields.Length]);
        ChangeStatus();
        Fit();
    }

    /// <summary>Puts the tray under its moves and makes it as wide as they are together.</summary>
    public void Fit()
    {
        var (first, last) = (m_SkillItemBtns[0].Object, m_SkillItemBtns[^1].Object);
        Object.LocalPosition = (first.LocalPosition + last.LocalPosition) / 2;
        tray.Rectangle.Width = last.LocalPosition.X - first.LocalPosition.X + first.Rectangle!.Width - 6;
    }

    public void ChangeStatus() => m_Status.Amount = IsNeedShowUnlockEffect ? 0 : 1;

    ScrollView List => Object.GetAbove<ScrollView>()!;

    /// <summary>How far the list is scrolled, from 0 to 1, when the tray lies in its middle or as near to it as can be.</summary>
    float Place
    {
        get
        {
            var (view, content) = (List.Object.Rectangle!.Width, List.Content.Rectangle!.Bounds);
            return Math.Clamp((Object.LocalPosition.X - content.Min.X - view / 2) / Math.Max(content.Size.X - view, 1), 0, 1);
        }
    }

    /// <summary>Its whole name can be seen.</summary>
    public bool IsInView => MathF.Abs(List.Object.ToLocal(m_Title.Position).X) + m_Title.Rectangle!.Width / 2 < List.Object.Rectangle!.Width / 2;

    /// <summary>Shows her once that this group is hers: its shield shines, waits for so many seconds more, and flies to the tray. Her record
    /// remembers it before anything is seen.</summary>
    public IEnumerator ShowUnlockEffect(float waits)
    {
        yield return Wait.EndOfFrame;
        if (!IsNeedShowUnlockEffect) yield break;
        gameRecordStateModel.SetData(KeyOf(m_OldGYMLevel), 1);
        using var quiet = TouchLock.Hold(this);

        var screen = Object.GetAbove<Canvas>()!.Object;
        var shield = Kit.Icon(shields[m_OldGYMLevel % shields.Length], Large).At((m_OldGYMLevel % shields.Length - 1) * BetweenShields, LowEnough);
        var rays = Kit.Icon("UI/rays", Large * 1.9f).At(shield.LocalPosition.X, shield.LocalPosition.Y);
        screen.Add(rays, shield);
        rays.Get<Image>()!.Color = Color.Hex("#FFE9A8").WithAlpha(0.8f);
        rays.TurnTo(new(0, 0, 60), 2);
        rays.GrowFrom(0, 0.5f).With(Ease.OutBack);
        shield.GrowFrom(0, 0.5f).With(Ease.OutBack);
        Joy.At(shield, JoyStep.Chosen);
        yield return Wait.Seconds(1 + waits);

        if (!IsInView) yield return Tweens.Value(List, List.NormalizedPosition.X, Place, Scrolls, place => List.NormalizedPosition = new(place, 0)).With(Ease.InOutQuad);
        rays.Get<Image>()!.FadeTo(0, 0.2f);
        shield.ScaleTo(Shield / Large, 0.5f).With(Ease.InOutQuad);
        yield return shield.MoveToWorld(m_Status.Object.Position, 0.5f).With(Ease.InOutQuad);
        shield.Destroy();
        rays.Destroy();
        m_Status.Amount = 1;

        VimoAudio.PlaySound(VimoAudioID.Update_115);
        m_Title.GrowFrom(1.2f, 0.4f).With(Ease.OutBack);
        foreach (var move in m_SkillItemBtns) StartRoutine(move.ShowUnlockEffect());
        yield return Wait.Seconds(0.5f);
    }
}
