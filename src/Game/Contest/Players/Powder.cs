namespace Game;

/// <summary>Chalk: it flies off when she claps her hands, and lies round her feet.</summary>
static class Powder
{
    [Template("prop/FloortInEffect")]
    static SceneObject BeforeTheFloor() => new("FloortInEffect",
        Cloud("floor_effect_hand", 1.9f, 0.9f).At(0, 1.35f, 0.26f),
        Cloud("floor_effect_foot", 0.7f, 0.6f).At(0, 0.42f, 0.1f));

    [Template("prop/VaultInEffect")]
    static SceneObject BeforeTheVault() => new("VaultInEffect", Cloud("floor_effect_hand", 1.5f, 0.9f).At(0, 0.98f, 0.26f));

    /// <summary>The chalk for a routine on the bars: at both of them, and on her hands.</summary>
    [Template("prop/UnevenBarPoseEffect")]
    static SceneObject AtTheBars()
    {
        SceneObject[] palms = [Cloud("left", 0.35f, 1), Cloud("right", 0.35f, 1)];
        var hands = new SceneObject("Uneven_Hand", palms) { Active = false }.With<ContestEffect>(chalk =>
        {
            chalk.flowerBoneName = ["Bip001 L Hand", "Bip001 R Hand"];
            chalk.flowerObject = palms;
        });
        var bars = new SceneObject("bars", Puff("Uneven_High").At(0, 2.2f, 0.8f), Puff("Uneven_Lower").At(0, 1.45f, -0.8f));
        (bars.LocalPosition, bars.LocalAngles) = (new(9.6f, 0.143f, 13.453f), new(0, -90, 0));
        return new("UnevenBarPoseEffect", hands, bars);
    }

    /// <summary>A little cloud that comes all at once, when her hands grip a bar.</summary>
    static SceneObject Puff(string name)
    {
        var cloud = Cloud(name, 0.12f, 2);
        var dust = cloud.Get<Particles>()!;
        dust.Burst = 14;
        dust.Area = new(0.3f, 0.03f, 0.03f);
        return cloud;
    }

    static SceneObject Cloud(string name, float seconds, float spread) => new SceneObject(name).With<Particles>(dust =>
    {
        dust.PlayOnStart = false;
        dust.Texture = Resources.Load<Picture>("Particles/soft");
        dust.Duration = seconds;
        dust.Rate = 26;
        dust.Life = (0.7f, 1.5f);
        dust.Speed = (0.08f, 0.38f * spread);
        dust.Spread = 150;
        dust.Size = (0.05f, 0.11f);
        dust.SizeOverLife = [0.5f, 1.3f, 2];
        dust.Area = new(0.09f, 0.05f, 0.05f);
        dust.Pull = new(0, -0.16f, 0);
        dust.Drag = 1.2f;
        dust.ColorOverLife = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.34f), Color.White.WithAlpha(0.16f), Color.White.WithAlpha(0)];
    });
}
