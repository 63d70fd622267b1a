/*
 * Builds the scene objects of the show's effects, each registered under a template path with a
 * common prefix. The template methods hold the looks, and the helpers at the end do the assembly:
 * Flying and Ribbon make single pieces, Burst and OnTheGround narrow Flying down, and On, RoundHer
 * and Under hang finished pieces on her bones through a ContestEffect or a FootEffect. Bone names
 * and objects are handed over as parallel arrays, so one index must mean the same limb in both.
 */
namespace Game;

/// <summary>What can be added to a show while it runs: from her hands, under her feet, round her, and from the stands.</summary>
static class DanceEffects
{
    /// <summary>
    /// It has to stay a constant, because attribute arguments are put together from it.
    /// </summary>
    const string Effect = "DanceEffect/";

    /// <summary>
    /// Left comes before right. On passes the index in these arrays to its factory, so Ribbons
    /// gives hand 0, the left one, rose and the right one sky.
    /// </summary>
    static readonly string[] hands = ["Bip001 L Hand", "Bip001 R Hand"], toes = ["Bip001 L Toe0", "Bip001 R Toe0"], middle = ["Bip001 Pelvis"];
    /// <summary>
    /// Several effects are handed this same array, so give an effect a new array instead of
    /// changing entries here.
    /// </summary>
    static readonly Color[] bright = [Color.Hex("#FF7EB3"), Color.Hex("#FFD34D"), Color.Hex("#6EC8FF"), Color.Hex("#8BE36B"), Color.Hex("#C79BFF"), Color.White];
    static readonly Color rose = Color.Hex("#FF7EB3"), sky = Color.Hex("#6EC8FF"), sun = Color.Hex("#FFD34D");

    // ------------------------------------------------------------------ from her hands

    [Template(Effect + "Character_Effect_001")]
    static SceneObject Stars() => On(hands, _ => Flying("star", rate: 16, stars =>
    {
        stars.Speed = (0.2f, 0.9f);
        stars.Spread = 180;
        stars.Pull = new(0, -1.1f, 0);
        stars.Life = (0.5f, 0.9f);
        stars.Size = (0.02f, 0.05f);
        stars.Spin = (-220, 220);
        stars.Colors = bright;
    }));

    [Template(Effect + "Character_Effect_002")]
    static SceneObject Ribbons() => On(hands, hand => Ribbon(hand == 0 ? rose : sky, 0.085f, 0.75f));

    [Template(Effect + "Character_Effect_003")]
    static SceneObject Hearts() => On(hands, _ => Flying("heart", rate: 8, hearts =>
    {
        hearts.Speed = (0.1f, 0.35f);
        hearts.Spread = 60;
        // The pull points upwards here, so hearts rise, while the stars with their negative pull
        // sink.
        hearts.Pull = new(0, 0.35f, 0);
        hearts.Life = (1.1f, 1.7f);
        hearts.Size = (0.025f, 0.055f);
        hearts.Turn = (-18, 18);
        hearts.SizeOverLife = [0.2f, 1, 1, 0.8f];
        hearts.Colors = [Color.Hex("#FF5C7A"), rose, Color.Hex("#FF9BD2")];
    }));

    // ------------------------------------------------------------------ under her feet

    [Template(Effect + "Foot_Effect_001")]
    static SceneObject Rings() => Under(() => OnTheGround("ring", 0.5f, 0.9f, sun), () => Burst("sparkle", 7, 0.06f, [sun, Color.White, rose]));

    [Template(Effect + "Foot_Effect_002")]
    static SceneObject Flowers() => Under(() => OnTheGround("flower", 0.33f, 2.4f, rose, sky, sun, Color.Hex("#C79BFF")));

    /// <summary>
    /// Four rings of falling reach, 0.09 apart, lie in one another and make the bow. Each is a
    /// piece of its own, because a piece has one reach for all its colours.
    /// </summary>
    [Template(Effect + "Foot_Effect_003")]
    static SceneObject Rainbows() => Under(
        () => OnTheGround("ring", 0.56f, 1.5f, Color.Hex("#FF5A6E")),
        () => OnTheGround("ring", 0.47f, 1.5f, Color.Hex("#FFC62E")),
        () => OnTheGround("ring", 0.38f, 1.5f, Color.Hex("#62CB3D")),
        () => OnTheGround("ring", 0.29f, 1.5f, Color.Hex("#7C8CFF")));

    [Template(Effect + "Foot_Line_Effect_001")] static SceneObject RoseLines() => Lines(rose);
    [Template(Effect + "Foot_Line_Effect_002")] static SceneObject SkyLines() => Lines(sky);
    [Template(Effect + "Foot_Line_Effect_003")] static SceneObject GoldenLines() => Lines(sun);

    /// <summary>
    /// The glints are a child of the ribbon. Only the ribbon is listed as the object that goes with
    /// the toe, and the glints come along below it.
    /// </summary>
    static SceneObject Lines(Color color) => On(toes, _ => Ribbon(color, 0.07f, 0.9f).Add(Flying("sparkle", rate: 8, glints =>
    {
        glints.Speed = (0, 0.15f);
        glints.Life = (0.5f, 0.9f);
        glints.Size = (0.03f, 0.06f);
        glints.Colors = [Color.White, color];
    })));

    // ------------------------------------------------------------------ round her

    [Template(Effect + "scene_effect_001")]
    static SceneObject Confetti() => RoundHer(2.6f, Flying("slip", rate: 85, slips =>
    {
        slips.Burst = 90;
        slips.Area = new(3.2f, 1.2f, 3.2f);
        slips.Speed = (0, 0.4f);
        slips.Pull = new(0, -1.3f, 0);
        slips.Drag = 1.3f;
        slips.Life = (2.2f, 3.4f);
        slips.Size = (0.035f, 0.06f);
        slips.Turn = (0, 360);
        slips.Spin = (-300, 300);
        // The stream and the first burst fit in: at the longest life of 3.4 seconds, 85 a second
        // make 289 slips, and with the burst of 90 that is 379.
        slips.Most = 400;
        slips.Colors = bright;
    }));

    /// <summary>
    /// Height 0 keeps the object at the bone's own place on the floor plan, as SweepingLights adds
    /// its heights itself.
    /// </summary>
    [Template(Effect + "scene_effect_002")]
    static SceneObject Spotlights() => RoundHer(0, new SceneObject("Lights").With<SweepingLights>());

    [Template(Effect + "scene_effect_003")]
    static SceneObject Fireworks() => RoundHer(0, new SceneObject("Fireworks").With<HallFireworks>());

    [Template(Effect + "scene_effect_004")]
    static SceneObject Bubbles() => RoundHer(0.1f, Flying("bubble", rate: 20, bubbles =>
    {
        bubbles.Area = new(2.8f, 0.1f, 2.8f);
        bubbles.Speed = (0.3f, 0.7f);
        bubbles.Spread = 25;
        bubbles.Pull = new(0, 0.12f, 0);
        bubbles.Life = (2.6f, 4.2f);
        bubbles.Size = (0.035f, 0.11f);
        bubbles.SizeOverLife = [0.2f, 1, 1.05f, 1.1f];
        // Replaces the fade that Flying has set, so that bubbles also appear gradually instead of
        // only vanishing so.
        bubbles.ColorOverLife = [Color.White.WithAlpha(0), Color.White, Color.White, Color.White.WithAlpha(0)];
        bubbles.Colors = [Color.White, Color.Hex("#CFF0FF"), Color.Hex("#FFD9F0")];
    }));

    // ------------------------------------------------------------------ from the stands

    [Template(Effect + "Viewer_Effect_001")]
    static SceneObject Flashes() => new SceneObject("Viewer_Effect_001").With<CheeringStands>(stands => stands.FlashesEachSecond = 30).With<ContestEffect>(Standing);

    /// <summary>
    /// The hearts have rate 0 and no burst, so their pace is not set on the particles but given to
    /// CheeringStands as HeartsEachSecond.
    /// </summary>
    [Template(Effect + "Viewer_Effect_002")]
    static SceneObject Cheers() => new SceneObject("Viewer_Effect_002", Flying("heart", rate: 0, hearts =>
    {
        hearts.Speed = (1.2f, 2.4f);
        hearts.Life = (1.4f, 2.2f);
        hearts.Size = (0.2f, 0.42f);
        hearts.Turn = (-20, 20);
        hearts.Colors = bright;
    })).With<CheeringStands>(stands => stands.HeartsEachSecond = 34)
        .With<SoundSource>(sound => sound.Clip = Resources.Load<SoundClip>("Sounds/" + Crowd.Applause))
        .With<ContestEffect>(Standing);

    /// <summary>
    /// Shared by the effects from the stands, which name no bones and no objects to lead, unlike
    /// those made by On, RoundHer and Under.
    /// </summary>
    static void Standing(ContestEffect effect)
    {
        effect.flowCharacter = false;
        effect.LiftTime = 9;
    }

    // ------------------------------------------------------------------ pieces

    static SceneObject On(string[] bones, Func<int, SceneObject> thing)
    {
        // The array is needed: the same instances become children and flowerObject. A lazy query
        // would call the factory again at each pass and lead objects that aren't in the scene.
        var things = bones.Select((_, i) => thing(i)).ToArray();
        return new SceneObject("Effect", things).With<ContestEffect>(effect =>
        {
            effect.flowerBoneName = bones;
            effect.flowerObject = things;
        });
    }

    /// <summary>An effect that moves with her over the floor, but not up and down.</summary>
    static SceneObject RoundHer(float height, SceneObject thing) => new SceneObject("Effect", thing).With<ContestEffect>(effect =>
    {
        effect.flowerBoneName = middle;
        effect.flowerObject = [thing];
        effect.flowY = false;
        // The lift above the pelvis bone's place, for instance 2.6 for confetti that falls from
        // above and 0.1 for bubbles that rise.
        effect.offSetPos = new(0, height, 0);
        effect.LiftTime = 14;
    });

    /// <summary>
    /// Takes factories instead of finished objects, since each foot needs its own copies: the two
    /// factories of Rings run once per foot and make four pieces. They must be direct children of
    /// the foot with Particles on themselves, because FootEffect looks for them just there.
    /// </summary>
    static SceneObject Under(params Func<SceneObject>[] bursts)
    {
        var feet = toes.Select(_ => new SceneObject("Foot", [.. bursts.Select(burst => burst())])).ToArray();
        return new SceneObject("Effect", feet).With<FootEffect>(effect =>
        {
            // flowY isn't touched here, and FootEffect depends on it: when true, bursts play as a
            // foot comes down, otherwise again whenever they have ended.
            effect.flowerBoneName = toes;
            effect.flowerObject = feet;
        });
    }

    static SceneObject Ribbon(Color color, float width, float seconds) => new SceneObject("Ribbon").With<Trail>(trail =>
    {
        trail.Color = color.WithAlpha(0.9f);
        trail.Width = width;
        trail.Life = seconds;
        trail.Glows = false;
    });

    static SceneObject Flying(string picture, float rate, Action<Particles> more) => new SceneObject(picture).With<Particles>(particles =>
    {
        // The name serves twice, as the object's name and as the picture's file name below
        // Particles.
        particles.Texture = Resources.Load<Picture>("Particles/" + picture);
        particles.Rate = rate;
        particles.ColorOverLife = [Color.White, Color.White, Color.White, Color.White.WithAlpha(0)];
        // Runs last, so that a caller can replace the defaults above.
        more(particles);
    });

    static SceneObject Burst(string picture, int count, float size, Color[] colors) => Flying(picture, rate: 0, sparks =>
    {
        sparks.Burst = count;
        sparks.Speed = (0.6f, 1.5f);
        sparks.Spread = 70;
        sparks.Pull = new(0, -2.6f, 0);
        sparks.Life = (0.4f, 0.8f);
        // The given size is the largest; the smallest is 0.6 of it, so 0.06 gives 0.036 to 0.06.
        sparks.Size = (size * 0.6f, size);
        sparks.Colors = colors;
    });

    /// <summary>A picture on the ground that opens where her foot came down, and stays for a while.</summary>
    static SceneObject OnTheGround(string picture, float reach, float seconds, params Color[] colors) => Flying(picture, rate: 0, prints =>
    {
        prints.Lies = prints.Glows = true;
        // With rate 0 this makes one print each time the piece is played.
        prints.Burst = 1;
        prints.Speed = (0, 0);
        // Equal ends leave nothing to chance in life and size. Rainbows needs that, as its rings
        // must keep their distances and vanish together.
        prints.Life = (seconds, seconds);
        prints.Size = (reach, reach);
        prints.Turn = (0, 72);
        prints.SizeOverLife = [0.1f, 0.95f, 1, 1, 1, 1.04f];
        prints.Colors = colors;
    });
}
