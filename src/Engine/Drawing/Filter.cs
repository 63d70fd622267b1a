namespace Engine;

/// <summary>On a camera's object: its finished picture is shown through the material, or as it is without one.</summary>
public interface IFilter
{
    Material? Material { get; }
}

static class Filter
{
    /// <summary>Kinds of material that do something with the picture, each in a shader of its name. Their properties come under their own
    /// names.</summary>
    static readonly string[] kinds = ["crossfade"];

    static RenderTarget picture = new(1, 1);

    public static void Draw(Camera camera)
    {
        if (camera.Get<IFilter>()?.Material is not { Destroyed: false } material || !kinds.Contains(material.Kind)) return;
        RenderTarget.Fit(ref picture, Card.Place.Width, Card.Place.Height);
        picture.CopyFrom(Card.Sheet, Card.Place);
        Card.Use(Mix.Whole);
        var program = Screen.Program(material.Kind);
        material.Give(program, firstUnit: 1);
        picture.Bind(0);
        Screen.Fill();
    }
}
