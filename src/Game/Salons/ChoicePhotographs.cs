namespace Game;

/// <summary>Photographs of what each choice would make of her own face. They are taken of a hidden double.</summary>
public sealed class ChoicePhotographs : Component
{
    const float Distance = 6;
    const int Pixels = 192, EachFrame = 2;
    const VimoDressCoverLayer OverHerBrows = VimoDressCoverLayer.Head_Hair | VimoDressCoverLayer.Head_Hat;
    static readonly string[] paint = ["_LayerTex1", "_LayerTex2"];

    // Shapes are stronger than in life, or small pictures of noses couldn't be told apart.
    //                         from her head's joint        so high     turned   strength      with hair
    static readonly Dictionary<ShapingCategory, (Vector2 Place, float High, float Turn, float Strength, bool Hair)> windows = new()
    {
        [ShapingCategory.Eyebrow]  = (new( 0.060f, 0.171f), 0.064f,  0, 1,     false),
        [ShapingCategory.Eyecolor] = (new( 0.053f, 0.107f), 0.088f,  0, 1,     false),
        [ShapingCategory.Eye]      = (new( 0.000f, 0.100f), 0.190f,  0, 1.35f, false),
        [ShapingCategory.Face]     = (new( 0.000f, 0.066f), 0.225f,  0, 2.3f,  true),
        [ShapingCategory.Mouth]    = (new( 0.000f, 0.027f), 0.115f,  0, 1.3f,  true),
        [ShapingCategory.Nose]     = (new(-0.104f, 0.062f), 0.110f, 70, 1.9f,  false),
        [ShapingCategory.Skin]     = (new( 0.000f, 0.080f), 0.280f,  0, 1,     true),
    };

    /// <summary>Brows fill the width of their picture, so only their height is enlarged.</summary>
    const float TallBrows = 1.8f;

    public static float StrengthOf(ShapingCategory category) => windows[category].Strength;

    ShapingRoleData shaping = null!;
    VimoRoleEntity her = null!;
    Camera eye = null!;
    Routine? taking;

    /// <summary>Gets everything ready for the photographs, with a double of her far below the room, where no other camera sees it.</summary>
    public static ChoicePhotographs Of(ShapingRoleData shaping, VimoRoleControl roles)
    {
        var eye = new SceneObject("Lens") { LocalAngles = new(0, 180, 0) }.With<Camera>(camera =>
        {
            camera.Enabled = false;
            camera.Background = Color.Clear;
        });
        var place = new SceneObject("ChoicePhotographs", eye) { LocalPosition = new(0, -300, 0) }.With<ChoicePhotographs>().Is(out ChoicePhotographs all).Enter();
        all.shaping = shaping;
        eye.Is(out all.eye);
        all.her = shaping.MakeDouble(roles, place)!;
        all.her.Dress.SetDressItemsActiveByCoverLayer(ShapingSceneManager.BeforeHerFace, false);
        // Paint would hide what lies below it, above all her brows.
        foreach (var sheet in paint) all.her.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.Set(sheet, null);
        all.her.Animation.SetAnimatorController("MapAnimator");
        all.her.Animation.Player.Play("face_standby", 0.95f);
        all.her.Animation.Player.Frozen = true;
        return all;
    }

    /// <summary>Takes two photographs a frame, so that the shelf opens without a halt. Without a window the things keep their own pictures.</summary>
    public void Take(ShapingCategory category, GameRoleDB looks, List<ShelfThing> things)
    {
        taking?.Stop();
        if (Window.IsOpen) taking = StartRoutine(TakeAll(category, looks, things));
    }

    IEnumerator TakeAll(ShapingCategory category, GameRoleDB looks, List<ShelfThing> things)
    {
        var (place, high, turn, strength, hair) = windows[category];
        her.Object.Active = true;
        shaping.SetRoleData(her, looks);
        her.Dress.SetDressItemsActiveByCoverLayer(OverHerBrows, hair);
        her.Object.LocalAngles = new(0, turn, 0);
        var tall = category == ShapingCategory.Eyebrow ? TallBrows : 1;
        her.Object.LocalScale = new(1, tall, 1);
        if (category == ShapingCategory.Eyebrow) Light(her.Body.GetRenderer(VimoRoleRendererID.Head)!);
        yield return null;
        var head = her.Head.Position;
        eye.Object.Position = new(head.X - place.X, head.Y + place.Y * tall, head.Z + Distance);
        eye.FieldOfView = Camera.FieldFor(high, Distance);
        for (var i = 0; i < things.Count; i++)
        {
            // A postcard brings a hall of its own, whose dim light would fall on her skin.
            while (Scenes.FindPart<LastShow>() != null) yield return null;
            if (things[i] == null) break;
            shaping.Show(her, category, things[i].Index, strength);
            var photograph = new RenderTarget(Pixels, Pixels);
            eye.Target = photograph;
            eye.Render();
            things[i].Photograph(photograph);
            if (i % EachFrame == EachFrame - 1) yield return null;
        }
        her.Object.Active = false;
    }

    /// <summary>Dark skin is lit by a lamp, or brown brows couldn't be told apart on it.</summary>
    static void Light(MeshRenderer head)
    {
        foreach (var skin in head.Materials)
        {
            var lamp = Math.Clamp(0.85f / skin.Color.R, 1, 2);
            skin.Color *= new Color(lamp, lamp, lamp);
        }
    }
}
