namespace Game;

/// A team's coat of arms: one of six colours with one of six animals, always the same for the same team.
public sealed class TeamShield : Component
{
    static readonly string[] colours = ["pink", "violet", "sky", "green", "teal", "gold"], animals = ["fox", "cat", "rabbit", "bear", "panda", "frog"];

    Image animal = null!;
    float size;

    public static SceneObject Build(float size)
    {
        var animal = Kit.Icon("Friends/animal_fox", size * 0.46f).At(0, size * 0.02f);
        return Kit.Icon("Friends/shield_pink", size).Add(animal).With<TeamShield>(shield => (shield.animal, shield.size) = (animal.Get<Image>()!, size));
    }

    public void Show(string teamId)
    {
        var number = teamId.Aggregate(17u, (sum, letter) => (sum ^ letter) * 16777619) >> 9;
        Get<Image>()!.Sprite = Resources.Load<Sprite>($"Friends/shield_{colours[number % 6]}");
        animal.Sprite = Resources.Load<Sprite>($"Friends/animal_{animals[number / 6 % 6]}");
        Kit.FitInto(animal, size * 0.46f);
    }
}
