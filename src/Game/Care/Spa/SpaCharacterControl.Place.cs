namespace Game;

// Where she sits: a pillow behind her head, a duck beside her, a wreath of stars that waits for something to be done.
public sealed partial class SpaCharacterControl
{
    /// <summary>The middle of her head, and the height of the pillow's picture with the chair below it, in metres.</summary>
    const float HeadHeight = 1.14f, PillowHigh = 0.75f;

    public SpaDuck Duck = null!;

    public static SceneObject Build(SalonEye eye)
    {
        var pillow = new SceneObject("Pillow") { LocalPosition = new(0, HeadHeight - 0.20f, -0.24f) }.With<SpaceSprite>(picture =>
        {
            picture.Texture = Resources.Load<Picture>("Spa/pillow");
            picture.FacesCamera = true;
            picture.Height = PillowHigh;
            picture.Queue = 2990;
        });
        var wreath = new SceneObject("Wreath").With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>("Particles/star");
            all.PlayOnStart = false;
            all.Life = (0.5f, 0.95f);
            all.Size = (0.007f, 0.014f);
            all.Drag = 1.5f;
            all.Spin = (-200, 200);
            all.Colors = [Color.Hex("#FFC62E"), Color.Hex("#FFB01F"), Color.Hex("#FF8FB0"), Color.White];
            all.ColorOverLife = [Color.White, Color.White, Color.Clear];
        });
        static SceneObject Guide(string name) => new SceneObject(name) { Active = false }.With<SpaGuide>();
        return new SceneObject("Patient").With<SpaCharacterControl>(her =>
        {
            her.Eye = eye;
            her.Object.Add(pillow, SpaDuck.Build(eye).Is(out her.Duck), wreath.Is(out her.m_FaceEffect),
                Guide("PimpleGuide").Is(out her.m_PimpleGuide), Guide("PouchGuide").Is(out her.m_PouchGuide), Guide("WashGuide").Is(out her.WashGuide));
        });
    }
}
