namespace Game;

/// <summary>A team's coat of arms: one of six colours with one of six animals, always the same for the same team.</summary>
public sealed class TeamShield : Component
{
    static readonly string[] colours = ["pink", "violet", "sky", "green", "teal", "gold"], animals = ["fox", "cat", "rabbit", "bear", "panda", "frog"];

    Image animal = null!;
    float size;

    public static SceneObject Build(float size) => Kit.Icon("Friends/shield_pink", size).With<TeamShield>(shield =>
    {
        shield.size = size;
        shield.Object.Add(Kit.Icon("Friends/animal_fox", size * 0.46f).At(0, size * 0.02f).Is(out shield.animal));
    });

    public void Show(string teamId)
    {
        var number = teamId.Aggregate(17u, (sum, letter) => (sum ^ letter) * 16777619) >> 9;
        Get<Image>()!.Sprite = Resources.Load<Sprite>($"Friends/shield_{colours[number % 6]}");
        animal.Sprite = Resources.Load<Sprite>($"Friends/animal_{animals[number / 6 % 6]}");
        Kit.FitInto(animal, size * 0.46f);
    }
}
