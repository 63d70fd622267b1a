namespace Game;

/// A rival's face in a round picture. She is photographed when somebody first sees it; the photograph is kept for good.
public sealed class RivalPortrait : Component
{
    /// Seconds from one photograph to the next, so that a list never falters.
    const float Apart = 0.14f;

    const int Pixels = 128;

    /// Far below everything else. Two who are photographed at once stand beside each other.
    const float Below = -300, Aside = 4;

    /// From the head's joint up to the middle of her face.
    const float FaceAbove = 0.10f;

    static readonly Dictionary<int, Sprite> taken = [];
    static double next;

    static RivalPortrait() => Stage.Emptied += () =>
    {
        taken.Clear();
        next = 0;
    };

    /// Keeps her place until the photograph is there.
    public SceneObject Silhouette = null!;

    int? rival;
    VimoRoleEntity? sitter;

    Image Picture => Get<Image>()!;

    /// Null: somebody else's picture is here.
    public void Show(int? number)
    {
        if (rival == number) return;
        Leave();
        rival = number;
        if (rival is { } known) Picture.Sprite = Kept(known);
        Tweens.Cancel(Object);
        var here = rival == null || Picture.Sprite != null;
        Picture.Alpha = here ? 1 : 0;
        Silhouette.Active = !here;
    }

    protected override void OnUpdate()
    {
        if (rival is not { } number || Picture.Sprite != null || sitter != null || Clock.RealTime < next || !Window.IsOpen) return;
        next = Clock.RealTime + Apart;
        StartRoutine(Photograph(number));
    }

    protected override void OnDisabled() => Leave();

    IEnumerator Photograph(int number)
    {
        sitter = Rivals.Instance.Bring(number);
        sitter.Object.Position = new(number * Aside, Below, 0);
        // Her hair falls into place.
        yield return null;
        yield return null;
        var face = sitter.Body.GetBone(VimoRoleBoneID.Head)!.ToWorld(new(0, FaceAbove, 0));
        var photograph = CharacterAvatar.CutRound(CharacterAvatar.Photograph(face, Pixels));
        VXShot.SaveTextureToPersistentDataPath(photograph, NameOf(number));
        taken[number] = Sprite.From(photograph);
        Leave();
        Picture.Sprite = taken[number];
        Picture.FadeTo(1, 0.2f);
        Silhouette.Active = false;
    }

    static Sprite? Kept(int number)
    {
        if (!taken.TryGetValue(number, out var known) && VXShot.Load(VXShot.GetTexturePersistentDataPath(NameOf(number))) is { } photograph)
            taken[number] = known = Sprite.From(photograph);
        return known;
    }

    /// Rivals who are drawn anew have photographs of their own.
    static string NameOf(int number) => $"rival_{number}_{Rivals.Instance.MarkOf(number)}";

    void Leave()
    {
        StopAllRoutines();
        if (sitter != null) sitter.Object.Destroy();
        sitter = null;
    }
}
