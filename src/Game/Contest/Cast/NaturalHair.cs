namespace Game;

/// <summary>Natural colours of hair, and the eyes that go with them. Only girls who have been to the hairdresser's have others.</summary>
public static class NaturalHair
{
    /// <summary>From dark to light.</summary>
    static readonly (float Hue, float Purity, float Light)[] tones =
    [
        (250, 0.22f, 0.03f),
        ( 18, 0.72f, 0.075f),
        ( 22, 0.88f, 0.17f),
        ( 13, 0.88f, 0.21f),
        ( 27, 0.86f, 0.42f),
        ( 19, 0.93f, 0.62f),
        ( 35, 0.80f, 0.82f),
        ( 40, 0.68f, 1.35f),
        ( 44, 0.40f, 1.9f),
    ];

    /// <summary>How many of these tones each colour of skin can have: the darker the skin, the fewer light ones.</summary>
    static readonly int[] bySkin = [9, 9, 9, 8, 6, 5, 3, 3];

    /// <summary>Where nearly everybody's hair is dark, most have one of the two darkest.</summary>
    static readonly int[] darkTones = [0, 1, 0, 1, 2];

    /// <summary>Brown, amber, green, blue, grey, deep blue.</summary>
    static readonly int[] irises = [5, 4, 2, 0, 8, 1];

    const int DarkIrises = 2;

    const float WhiteLight = 1.5f;

    static int Tones(GameRoleDB looks) => bySkin[Math.Clamp(looks.skincolor, 0, 7)];

    /// <summary>`dark` is for somebody from where nearly everybody's hair is.</summary>
    public static void Grow(VimoRoleEntity person, GameRoleDB looks, bool dark = false) => Dye(person, tones[dark ? darkTones[looks.hairColorIndex % darkTones.Length] : looks.hairColorIndex % Tones(looks)]);

    public static int Eyes(GameRoleDB looks, bool dark) => irises[looks.eyeball % (dark ? DarkIrises : Tones(looks) * irises.Length / tones.Length)];

    public static void Black(VimoRoleEntity person) => Dye(person, tones[0]);
    public static void Brown(VimoRoleEntity person) => Dye(person, tones[1]);

    /// <summary>White hair for a judge.</summary>
    public static void White(VimoRoleEntity person) => Dye(person, (40, 0.05f, WhiteLight));

    static void Dye(VimoRoleEntity person, (float Hue, float Purity, float Light) tone)
    {
        if (person.Body.GetRenderer(VimoRoleRendererID.Hair) is not { } hair) return;
        HairColorData.SetHairMaterial(hair, new(0, tone.Hue, new(0, 0, tone.Purity), new(20, 0, tone.Light), ""));
    }
}
