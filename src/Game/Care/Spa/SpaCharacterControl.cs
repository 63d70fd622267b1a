namespace Game;

/// <summary>What she does while she is treated: between two calm moments she looks round.</summary>
public sealed class SpaAnimationData : ISceneAnimationData
{
    readonly VXAnimationData[] m_basicData = [SpaData.CA_Spa_Standby], m_poseData = [SpaData.CA_Spa_See];
    int random_count, oldIndex = -1;

    public VXAnimationData GetNextAnimData()
    {
        if (random_count-- > 0) return m_basicData[Chance.Index(m_basicData.Length)];
        random_count = 2;
        return m_poseData[0];
    }

    /// <summary>Never the same twice running, if there is a choice.</summary>
    public int getRandomIndex()
    {
        var index = Chance.Index(m_basicData.Length);
        if (index == oldIndex) index = (index + 1) % m_basicData.Length;
        return oldIndex = index;
    }
}

/// <summary>The player's girl with a towel round her head, and how she takes what is done to her. She is a double: whatever happens here,
/// her own make-up and clothes are untouched.</summary>
public sealed partial class SpaCharacterControl : GameView
{
    const float TurnBack = 0.3f;

    /// <summary>How much of her is seen, in metres: with the room round her, when something works on her face, and where it has to be
    /// exact.</summary>
    public const float AtRest = 0.50f, AtWork = 0.42f, CloseUp = 0.335f;

    readonly SpaData m_SpaData = SpaData.Instance;
    readonly List<int> m_PimpleSwabData = [], m_PimpleData = [];

    /// <summary>The treatments that she has had in this visit.</summary>
    public readonly List<SpaCategory> finishList = [];

    public Vector3 localPosition, oriEulerAngles;

    /// <summary>They show where a tool has still something to do.</summary>
    public SpaGuide m_PimpleGuide = null!, m_PouchGuide = null!, WashGuide = null!;

    /// <summary>A wreath round her head when something is done.</summary>
    public Particles m_FaceEffect = null!;

    /// <summary>Leans in when a tool is taken and back when it is done.</summary>
    public SalonEye Eye = null!;

    Vector3? interest;
    float interestUntil;

    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] ShapingRoleData shaping { get; set; } = null!;

    public VimoRoleEntity Character { get; private set; } = null!;
    public SoftHead Soft { get; private set; } = null!;
    public MeshCollider HeadCollider { get; private set; } = null!;
    public bool IsEyeOpen { get; private set; } = true;

    SkinnedRenderer Head => Character.Body.GetRenderer(VimoRoleRendererID.Head)!;
    public SceneObject HeadBone => Character.Head;

    // ------------------------------------------------------------------ who she is

    public void Init(GameRoleID roleId)
    {
        finishList.Clear();
        InitCharacter(roleId);
        ShowHowSheFeels();
    }

    void InitCharacter(GameRoleID roleId)
    {
        var id = GameGlobalData.GetRoleConfigID(roleId);
        Character = roleControl.CreateTempRole(id, id + " in the spa", Object, recordDress: false)!;
        ShapingRoleData.HideFlag(Character);
        Character.Dress.SetDressItemsActiveByCategory("hair", false);
        Character.Dress.AddDressItem("towel_001");
        shaping.SetRoleData(Character, roleId, isBaiscInfo: false);
        if (roleControl.CurRole is { } herself) DoneHands.Copy(herself, Character);
        Character.Object.LocalPosition = localPosition;
        Character.Object.LocalAngles = oriEulerAngles;

        var animation = Character.Animation;
        animation.SetAnimatorController("SpaCharacterController");
        animation.m_AniData = new SpaAnimationData();
        animation.m_CrossEnable = true;
        animation.Play(SpaData.CA_Spa_Standby);
        animation.m_AutoSwitchEanble = true;
        // Laughing she would open her eyes under the water.
        Ticklish.Make(Character, () => IsEyeOpen);
        Gaze.Of(Character, () => IsEyeOpen && Clock.Time < interestUntil ? interest : null);
        Soft = Character.Object.GetOrAdd<SoftHead>();
        Soft.Her = Character;

        m_SpaData.m_PouchData.Clear();
        m_SpaData.m_ConcealerData.Clear();
        HeadCollider = Head.Object.GetOrAdd<MeshCollider>();
        InitSpaPaintTextures();
        m_PimpleGuide.Stand(this, SpaData.m_PimplePos);
        m_PouchGuide.Stand(this, m_SpaData.m_PouchData.m_PosData);
        WashGuide.Stand(this, SpaData.wholeFace);
        Eye.Follows = HeadBone;
        LeanIn(AtRest);
        Eye.Settle();
    }

    protected override void OnDestroyed()
    {
        if (m_SpaData.m_CharacterControl == this) (m_SpaData.m_CharacterControl, m_SpaData.m_Particle) = (null!, null!);
        base.OnDestroyed();
    }

    /// <summary>Shows on her face how she feels: tired lids and worried brows, less so with every treatment.</summary>
    public void ShowHowSheFeels()
    {
        var tired = 1 - finishList.Count / 8f;
        Soft.Feel("lidDown", 52 * tired);
        Soft.Feel("browWorried", 80 * Math.Max(1 - finishList.Count / 5f, 0));
        Soft.Feel("smile", 34 * (1 - tired) - 55 * tired);
        Soft.Feel("wide", 40 * (1 - tired));
    }

    // ------------------------------------------------------------------ what she does

    public void FaceToCamera()
    {
        Tweens.Cancel(Character.Object);
        var from = MathF.IEEERemainder(Character.Object.LocalAngles.Y, 360);
        Tweens.Value(Character.Object, from, 0, TurnBack, angle => Character.Object.LocalAngles = new(0, angle, 0));
    }

    public void SetEyeOpenEnable(bool enable)
    {
        Character.Animation.m_AutoSwitchEanble = enable;
        if (enable == IsEyeOpen) return;
        IsEyeOpen = enable;
        Character.Animation.Play(enable ? SpaData.CA_Spa_OpenEyes : SpaData.CA_Spa_CloseEyes);
    }

    public void LeanIn(float height) => Eye.Look(height < AtRest ? new(0.105f, height) : IsDressed ? dressed : inTheTowel);

    /// <summary>Lets her look at a place for a moment.</summary>
    public void LookAt(Vector3 place, float seconds) => (interest, interestUntil) = (place, Clock.Time + seconds);

    /// <summary>Shows that a treatment has worked: stars fly round her head, and the duck hops.</summary>
    public void PlayFaceEffect()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        Duck.Hop();
        var middle = HeadBone.ToWorld(new(0, 0.11f, 0.02f));
        var before = m_FaceEffect.Each.Length;
        const int count = 22;
        m_FaceEffect.Emit(count);
        var fresh = m_FaceEffect.Each[before..];
        for (var i = 0; i < fresh.Length; i++)
        {
            // The stars fly round her head: before her face they would hide her eyes.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            var way = new Vector3(cos, sin, 0);
            fresh[i].Place = middle + way * new Vector3(0.155f, 0.165f, 0) + new Vector3(0, 0, 0.1f);
            fresh[i].Speed = way * Chance.Range(0.12f, 0.26f);
        }
    }

    // ------------------------------------------------------------------ places on her

    /// <summary>Whether a point of the screen lies on her head, and where.</summary>
    public bool Touches(Vector2 screen, out Hit hit) => HeadCollider.Find(Camera.Main!.RayThrough(screen), out hit, 100);

    public bool IsTouchFace(Vector2 screen) => Touches(screen, out _);

    public FacePlace PlaceOf(Vector2 uv) => new(Head, uv);

    readonly Dictionary<Vector2, FacePlace> known = [];

    /// <summary>Where a place of her face is on the screen.</summary>
    public Vector2 Seen(Vector2 uv)
    {
        if (!known.TryGetValue(uv, out var place)) known[uv] = place = PlaceOf(uv);
        return Camera.Main!.ToScreen(place.Now).AsVector2();
    }

    // ------------------------------------------------------------------ guides and pimples

    public void ShowPimpleGuide(SpaCategory step)
    {
        m_PimpleGuide.InitState(step == SpaCategory.PimpleSwab ? m_PimpleSwabData : m_PimpleData);
        m_PimpleGuide.Object.Active = true;
    }

    public void HidePimpleGuide() => m_PimpleGuide.Object.Active = false;

    public void ShowPouchGuide()
    {
        m_PouchGuide.InitState(m_SpaData.m_PouchData.m_FinishedData);
        m_PouchGuide.Object.Active = true;
    }

    public void HidePouchGuide() => m_PouchGuide.Object.Active = false;

    /// <summary>Marks the places that are still missing, for when a child has rubbed or rinsed for a while.</summary>
    public void ShowWhatIsMissing(List<Vector2> left)
    {
        if (left.Count == 0) return;
        WashGuide.InitState([.. Enumerable.Range(0, SpaData.wholeFace.Length).Where(i => !left.Contains(SpaData.wholeFace[i]))]);
        WashGuide.Object.Active = true;
    }

    public void HideWhatIsMissing() => WashGuide.Object.Active = false;

    public bool ContainsPimpleSwab(int index) => m_PimpleSwabData.Contains(index);
    public bool ContainsPimpleZhen(int index) => m_PimpleData.Contains(index);
    public void AddPimpleSwab(int index) => m_PimpleSwabData.Add(index);
    public void AddPimple(int index) => m_PimpleData.Add(index);
    public bool PimplesDone => m_PimpleSwabData.Count == SpaData.m_PimplePos.Length && m_PimpleData.Count == SpaData.m_PimplePos.Length;

    public void InitPimpleData()
    {
        m_PimpleSwabData.Clear();
        m_PimpleData.Clear();
    }

    // ------------------------------------------------------------------ what the tools leave on them

    readonly SceneObject?[] patches = new SceneObject?[SpaData.m_PimplePos.Length];

    /// <summary>Lays a dab or a star on a pimple, in place of what lay there.</summary>
    public void Patch(int index, string picture, float size)
    {
        if (patches[index] is { } before) before.Destroy();
        var patch = patches[index] = new SceneObject("Patch").With<SpaceSprite>(sprite => sprite.Stand(picture, size)).With<OnHerSkin>(on => on.Place = PlaceOf(SpaData.m_PimplePos[index]));
        Object.Add(patch);
        patch.PopUp(0.3f, from: 0.2f, over: 0.3f);
    }

    /// <summary>Lets the dabs and stars fly away, one after the other.</summary>
    public void LetGoOfPatches()
    {
        for (var i = 0; i < patches.Length; i++)
        {
            if (patches[i] is not { } patch) continue;
            patches[i] = null;
            patch.Destroy(0.09f * i + 0.75f);
            Stage.After(0.09f * i, patch, () =>
            {
                patch.Get<OnHerSkin>()!.Destroy();
                // Outwards, not over her open eyes.
                var way = Vector3.Normalize((patch.Position - HeadBone.ToWorld(new(0, 0.1f, 0))) with { Z = 0 });
                patch.MoveToWorld(patch.Position + way * 0.42f + new Vector3(0, 0, 0.1f), 0.65f).With(Ease.InQuad);
            });
        }
    }

    /// <summary>Takes the dabs and stars off at once.</summary>
    public void ClearPatches()
    {
        for (var i = 0; i < patches.Length; i++)
        {
            if (patches[i] is { } patch) patch.Destroy();
            patches[i] = null;
        }
    }
}
