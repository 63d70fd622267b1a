namespace Engine;

/// <summary>Paints what a veil shows: the picture so far, small and blurred.</summary>
static class VeilPainter
{
    static RenderTarget half = new(1, 1), small = new(1, 1), other = new(1, 1);

    /// <summary>A quarter of the size is soft already, and sixteen times quicker to blur.</summary>
    public static Vector2 SizeFor(Vector2 area) => new((int)MathF.Round(area.X) / 4, (int)MathF.Round(area.Y) / 4);

    public static void Draw(Veil veil, Camera camera, IReadOnlyList<Box> places)
    {
        if (Card.Place.Width < 4 || Card.Place.Height < 4) return;
        var picture = veil.Picture ?? Soften(Card.Place, veil.Color);
        if (veil.Seen >= 1 && camera.Target == null && veil.Picture == null)
        {
            veil.Picture = picture;
            small = new(1, 1);
        }

        Card.Use(Mix.Interface);
        var program = Screen.Program("veil");
        program.Set("uSeen", veil.Seen);
        picture.Bind(0);
        var (corner, size) = camera.Area;
        for (var i = 0; i < places.Count; i++)
            if (FlatRenderer.Cut(new(corner, corner + size), places[i])) Screen.Fill();
    }

    static RenderTarget Soften(Card.Part part, Color shade)
    {
        var size = SizeFor(new(part.Width, part.Height));
        RenderTarget.Fit(ref half, part.Width / 2, part.Height / 2);
        RenderTarget.Fit(ref small, (int)size.X, (int)size.Y);
        RenderTarget.Fit(ref other, (int)size.X, (int)size.Y);
        half.CopyFrom(Card.Sheet, part);
        small.CopyFrom(half.Sheet.Name, half.Whole);
        Blur(small, other, new(1f / small.Width, 0), Color.Clear);
        Blur(other, small, new(0, 1f / small.Height), shade);
        return small;
    }

    /// <summary>The last step turns the room into glass: its brightness alone chooses between a dark and a bright shade, because
    /// colours laid over each other make mud. A soft light stands in the middle.</summary>
    static void Blur(RenderTarget from, RenderTarget to, Vector2 step, Color shade)
    {
        using var _ = to.DrawHere();
        Card.Use(Mix.Whole);
        var program = Screen.Program("veil-blur");
        program.Set("uStep", step);
        program.Set("uShape", new Vector2((float)to.Width / to.Height, 1));
        program.Set("uShade", shade.Vector);
        from.Bind(0);
        Screen.Fill();
    }
}
