namespace Game;

/// <summary>Photographs rivals one after the other, first those whose faces are in view.</summary>
public sealed class RivalPhotographer : Component
{
    /// <summary>Seconds from one photograph to the next, so that a list never falters.</summary>
    const float Apart = 0.1f;

    const int Pixels = 192;

    /// <summary>Raised whenever rivals are drawn in another way, so that all of them are photographed again.</summary>
    const int Looks = 5;

    /// <summary>The height at which rivals are photographed: far below everything else.</summary>
    const float Below = -300;

    static readonly Dictionary<int, Sprite> taken = [];
    static readonly List<int> wanted = [];
    static RivalPhotographer? working;

    static RivalPhotographer() => Stage.Emptied += () =>
    {
        taken.Clear();
        wanted.Clear();
        working = null;
    };

    public static Sprite? Taken(int number) => taken.GetValueOrDefault(number);

    /// <summary>Her photograph, also from earlier days. Null as long as there is none.</summary>
    public static Sprite? Kept(int number)
    {
        if (!taken.TryGetValue(number, out var known) && VXShot.Load(VXShot.GetTexturePersistentDataPath(NameOf(number))) is { } photograph)
            taken[number] = known = Sprite.From(photograph);
        return known;
    }

    /// <summary>The name of her photograph's file. It changes with her looks, so that no old picture of her is shown.</summary>
    static string NameOf(int number) => $"gymnast_{number}_{Rivals.Instance.MarkOf(number)}_{Looks}";

    /// <summary>Her photograph takes the place of how she looked before, and of whoever had her number before her.</summary>
    static void Keep(int number, Picture photograph)
    {
        var pictures = Directory.GetFiles(Files.Data, $"gymnast_{number}_*.png").ToDictionary(file => Path.GetFileNameWithoutExtension(file), _ => (Picture?)null);
        pictures[NameOf(number)] = photograph;
        KeptPictures.Keep($"gymnast_{number}", pictures);
    }

    /// <summary>Asks for the photograph of a rival whose face is in view: she is next.</summary>
    public static void Ask(int number)
    {
        if (!Window.IsOpen || taken.ContainsKey(number)) return;
        wanted.Remove(number);
        wanted.Insert(0, number);
        Begin();
    }

    /// <summary>Asks for photographs of rivals who will come into view soon, in this order.</summary>
    public static void Prepare(IEnumerable<int> numbers)
    {
        if (!Window.IsOpen) return;
        wanted.AddRange(numbers.Where(number => !wanted.Contains(number) && Kept(number) == null));
        Begin();
    }

    static void Begin()
    {
        if (working == null && wanted.Count > 0) working = new SceneObject("RivalPhotographer").With<RivalPhotographer>().Enter().Get<RivalPhotographer>();
    }

    protected override void OnStart() => StartRoutine(Work());

    /// <summary>Forgets who is still to be photographed, unless another photographer is at work already and needs the list.</summary>
    protected override void OnDestroyed()
    {
        if (ReferenceEquals(working, this)) wanted.Clear();
    }

    IEnumerator Work()
    {
        try
        {
            while (wanted.Count > 0)
            {
                var number = wanted[0];
                yield return Photograph(number);
                wanted.Remove(number);
                yield return Wait.RealSeconds(Apart);
            }
        }
        finally { Object.Destroy(); }
    }

    static IEnumerator Photograph(int number)
    {
        var sitter = Rivals.Instance.Bring(number);
        sitter.Object.Position = new(0, Below, 0);
        // Her hair falls into place.
        yield return null;
        yield return null;
        LayDownArms(sitter);
        var photograph = CharacterAvatar.CutRound(CharacterAvatar.Photograph(sitter, Pixels));
        Keep(number, photograph);
        taken[number] = Sprite.From(photograph);
        // Each girl's cloth was dyed for her alone. That of so many would fill the graphics card.
        foreach (var renderer in sitter.Dress.GetAllDressItems().SelectMany(set => set.ItemRenderers))
            foreach (var material in renderer.Materials)
                if (material.MainTexture is Picture { IsPattern: true } cloth) cloth.Release();
        sitter.Object.Destroy();
    }

    /// <summary>Lays her arms down: of raised arms the round frame would leave nothing but loose fingers.</summary>
    static void LayDownArms(VimoRoleEntity girl)
    {
        foreach (var (side, angle) in new[] { ("L", 70), ("R", -70) })
        {
            girl.Bone($"{side} UpperArm").LocalAngles = new(0, 0, angle);
            foreach (var joint in new[] { "Elbow", "Forearm" }) girl.Bone($"{side} {joint}").LocalAngles = default;
        }
    }
}
