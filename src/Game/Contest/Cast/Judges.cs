namespace Game;

/// <summary>The three at the table: she who has seen everything, she who loves everybody, he who can't sit still.</summary>
public enum Judge { Strict, Warm, Cheeky }

/// <summary>What a judge shows: she waits, has seen something perfect, or gives her mark.</summary>
public enum Mood { Waiting, Perfect, Mark }

/// <summary>Brings the three judges to their table, and has each of them show in her own way what she feels.</summary>
public static class Judges
{
    static readonly GameRoleDB
        strict = new() { eyeball = 8, eyebrow = 1, skincolor = 0, facesize = 0, eyesize = 2, nosesie = 3, mouthsize = 1 },
        warm   = new() { eyeball = 4, eyebrow = 0, skincolor = 5, facesize = 4, eyesize = 4, nosesie = 1, mouthsize = 0 },
        cheeky = new() { eyeball = 5, eyebrow = 4, skincolor = 3, facesize = 5, eyesize = 0, nosesie = 5, mouthsize = 2 };

    /// <summary>She sits where the parent is. Whoever brings a judge takes her away again.</summary>
    public static VimoRoleEntity Bring(Judge who, SceneObject? parent = null, Mood mood = Mood.Waiting)
    {
        var judge = VimoRoot.GetInstance<VimoRoleControl>().CreateTempRole("judge_" + Name(who), $"Judge {who}", parent, recordDress: false)!;
        if (VimoRoot.GetInstance<GameGlobalData>().CurSceneID == VimoSceneID.SummerBeach)
        {
            judge.Dress.AddDressItem(Summery(who));
            // A bow tie needs a collar.
            judge.Dress.SetDressItemsActive("judge_tie_001", false);
        }
        VimoRoot.GetInstance<ShapingRoleData>().SetRoleData(judge, who switch { Judge.Strict => strict, Judge.Warm => warm, _ => cheeky });
        Badge(judge);
        switch (who)
        {
            case Judge.Strict:
                NaturalHair.Black(judge);
                Unpainted(judge);
                Face(judge, ("browStern", 75));
                Build(judge, 0.95f, 1.04f);
                break;
            case Judge.Warm:
                NaturalHair.White(judge);
                Face(judge, ("browKind", 100));
                Build(judge, 1.10f, 0.95f);
                break;
            case Judge.Cheeky:
                NaturalHair.Brown(judge);
                Face(judge, ("browOne", 100), ("mouthOne", 100));
                Build(judge, 1.04f, 1, shoulders: 1.07f, head: 1.07f);
                break;
        }
        judge.Animation.SetAnimatorController("JudgeAnimator");
        judge.Animation.m_SoundEnable = false;
        judge.Animation.m_CrossEnable = true;
        judge.Animation.m_AutoSwitchEanble = false;
        Feel(judge, who, mood);
        return judge;
    }

    public static void Feel(VimoRoleEntity judge, Judge who, Mood mood) => judge.Animation.Play(Show(who, mood, WrapMode.Loop));

    /// <summary>Shows the mood once. Then the judge looks round, writes and whispers again.</summary>
    public static void FeelForAWhile(VimoRoleEntity judge, Judge who, Mood mood) => judge.Animation.PlayList([Show(who, mood), Show(who, Mood.Waiting, WrapMode.Loop)]);

    static VXAnimationData Show(Judge who, Mood mood, WrapMode wrapMode = WrapMode.Once) => new($"judge_{Name(who)}_{mood}".ToLowerInvariant(), wrapMode: wrapMode);

    /// <summary>Whether a judge admires moves of that group: 0 first steps, 1 advanced, 2 pro. The strict one admires only the last.</summary>
    public static bool Admires(Judge who, int group) => group >= (who == Judge.Strict ? 2 : 1);

    /// <summary>What they wear on the beach.</summary>
    static string[] Summery(Judge who) => who switch
    {
        Judge.Strict => ["judge_summer_001", "judge_sunglasses_001"],
        Judge.Warm   => ["judge_summer_002", "judge_visor_001"],
        _            => ["judge_summer_003"],
    };

    /// <summary>A judge belongs to no country: gold in place of the flag on the jacket.</summary>
    static void Badge(VimoRoleEntity judge)
    {
        ShapingRoleData.HideFlag(judge);
        if (judge.Dress.GetDressItemsByCategory("top").FirstOrDefault()?.ItemRenderers.FirstOrDefault()?.Materials is not { Count: >= 3 } jacket) return;
        foreach (var flag in jacket.Skip(1)) (flag.MainTexture, flag.Color) = (ResourceManager.Load<Picture>("UI/white"), Color.Hex("#F2A93B"));
    }

    /// <summary>What is always in her face, whatever she feels.</summary>
    static void Face(VimoRoleEntity judge, params ReadOnlySpan<(string Shape, float Weight)> always)
    {
        foreach (var (shape, weight) in always)
            foreach (var part in (VimoRoleRendererID[])[VimoRoleRendererID.Head, VimoRoleRendererID.EyeBrow]) judge.Body.GetRenderer(part)?.SetShape(shape, weight);
    }

    /// <summary>No lipstick and no colour on her lids.</summary>
    static void Unpainted(VimoRoleEntity judge)
    {
        if (judge.Body.GetRenderer(VimoRoleRendererID.Head)?.Material is { } skin) skin.MainTexture = ResourceManager.Load<Picture>("People/head_plain");
    }

    /// <summary>Makes a judge rounder or taller; the head is as large as it is told. Shoulders and arms hang from the neck's joint.</summary>
    static void Build(VimoRoleEntity judge, float wide, float high, float shoulders = 1, float head = 1)
    {
        judge.Object.LocalScale = new(wide, high, wide);
        judge.Bone("Neck").LocalScale = new(shoulders, 1, shoulders);
        wide *= shoulders;
        judge.Head.LocalScale = new(head / wide, head / high, head / wide);
    }

    static string Name(Judge who) => who.ToString().ToLowerInvariant();
}
