namespace Engine;

/// <summary>Softens the edges of a finished picture, which costs a fraction of drawing it with several samples a pixel.</summary>
static class SoftEdges
{
    /// <summary>From a sheet to where the card draws. Only what lies at something near is softened: there the
    /// sheet's alpha isn't 0. Where something else will be seen through the picture it keeps that alpha.</summary>
    public static void Draw(RenderTarget sheet, bool seeThrough = false)
    {
        // The first pass looks at every pixel and notes the edges as depth 0; the second, dear one gets through only there.
        // An "if" wouldn't save it: graphics cards work out both sides for neighbouring pixels.
        Card.Use(Mix.Fresh);
        Pass("find-edges", sheet, seeThrough);
        Card.Use(Mix.SoftenEdges);
        Pass("soften-edges", sheet, seeThrough);
    }

    static void Pass(string shader, RenderTarget sheet, bool seeThrough)
    {
        var program = Screen.Program(shader);
        sheet.Bind(0);
        program.Set("uThrough", seeThrough ? 1f : 0);
        Screen.Fill();
    }
}
