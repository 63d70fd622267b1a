namespace Game;

/// Where she sits: a pillow behind her head, a duck beside her, a wreath of stars that waits for something to be done.
public sealed partial class SpaCharacterControl
{
    /// The middle of her head and the height of the pillow's picture, in metres.
    const float HeadHeight = 1.14f, PillowHigh = 0.45f;

    public SpaDuck Duck = null!;

    public static SceneObject Build(SalonEye eye)
    {
        var pillow = new SceneObject("Pillow") { LocalPosition = new(0, HeadHeight - 0.05f, -0.24f) }.With<SpaceSprite>(picture =>
        {
            picture.Texture = Resources.Load<Picture>("Spa/pillow");
            picture.FacesCamera = true;
            picture.Height = PillowHigh;
            picture.Queue = 2990;
        });
        var duck = SpaDuck.Build(-0.350f, HeadHeight - 0.022f);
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
        var pimples = new SceneObject("PimpleGuide") { Active = false }.With<SpaGuide>();
        var pouches = new SceneObject("PouchGuide") { Active = false }.With<SpaGuide>();
        var missing = new SceneObject("WashGuide") { Active = false }.With<SpaGuide>();
        return new SceneObject("Patient", pillow, duck, wreath, pimples, pouches, missing).With<SpaCharacterControl>(her =>
        {
            her.Eye = eye;
            her.Duck = duck.Get<SpaDuck>()!;
            her.m_FaceEffect = wreath.Get<Particles>()!;
            her.m_PimpleGuide = pimples.Get<SpaGuide>()!;
            her.m_PouchGuide = pouches.Get<SpaGuide>()!;
            her.WashGuide = missing.Get<SpaGuide>()!;
        });
    }
}
