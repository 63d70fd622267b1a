namespace Game.Places;

/// <summary>Coloured paper that flutters down in a place, for whoever has won something.</summary>
public static class Slips
{
    /// <summary>Paper round `middle`: `burst` slips are in the air at once, and `rate` a second follow.</summary>
    public static SceneObject Build(Vector3 middle, Vector3 area, int burst, float rate = 0, float seconds = 0.3f) => new SceneObject("Slips") { LocalPosition = middle }.With<Particles>(paper =>
    {
        paper.Texture = Resources.Load<Picture>("Particles/slip");
        paper.Most = 400;
        paper.Burst = burst;
        paper.Rate = rate;
        paper.Duration = seconds;
        paper.Area = area;
        paper.Speed = (0.1f, 0.7f);
        paper.Spread = 180;
        paper.Pull = new(0, -1.5f, 0);
        paper.Drag = 2;
        paper.Life = (2.6f, 4.2f);
        paper.Size = (0.034f, 0.056f);
        paper.Turn = (0, 360);
        paper.Spin = (-260, 260);
        paper.Colors = [Color.Hex("#FF5C93"), Color.Hex("#FFC62E"), Color.Hex("#5FD0FF"), Color.Hex("#C79BFF"), Color.Hex("#FFF6E0")];
        paper.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
        // It turns its narrow side now and then.
        paper.SizeOverLife = [0.6f, 1, 0.7f, 1, 0.7f, 1, 0.8f];
    });
}
