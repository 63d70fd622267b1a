/*
 * Draws a camera's interface from its quads, taking those that Display has painted already or else
 * painting them on the spot. The corners go to the card in one batch, then the runs are drawn in
 * list order, each cut to its own frame and to every place asked for. A run without corners stands
 * for a veil or a visual that draws itself in between. The program in use is handed from run to
 * run by reference, so that neighbours share the card's state; null means that it must be set up
 * anew.
 */
namespace Engine;

/// <summary>Sends the interface to the graphics card.</summary>
static unsafe class FlatRenderer
{
    static readonly Quads photographed = new();
    static readonly DrawList inSpace = new();
    static readonly Dictionary<GlyphSheet, GlyphUpload> sheets = [];
    static readonly QuadUpload<Quads.Corner> card = new((2, GL.Float), (2, GL.Float), (4, GL.UnsignedByte), (2, GL.UnsignedByte));

    /// <summary>
    /// One place that is larger than the frames, so cutting with it leaves a frame as it is and
    /// each run is drawn once.
    /// </summary>
    static readonly Box[] everywhere = [new(new(-1e6f), new(1e6f))];

    /// <summary>The whole interface of a camera.</summary>
    public static void Draw(Camera camera)
    {
        if (Display.Painted(camera) is { } quads) Draw(camera, quads, everywhere);
        else
        {
            InterfacePainter.Paint(camera, photographed);
            Draw(camera, photographed, everywhere);
        }
    }

    /// <summary>Draws only what lies in these places. The card must draw on the camera's area.</summary>
    public static void Draw(Camera camera, Quads quads, IReadOnlyList<Box> places)
    {
        if (quads.Runs.Count == 0) return;
        card.Send(quads.Corners);

        ShaderProgram? program = null;
        for (var i = 0; i < quads.Runs.Count; i++)
            try { Draw(quads.Runs[i], camera, places, ref program); }
            catch (Exception fault) { Stage.Blame(quads.Runs[i].Source, "while it is drawn", fault); }
        Card.Cut(null);
    }

    static void Draw(in Quads.Run run, Camera camera, IReadOnlyList<Box> places, ref ShaderProgram? program)
    {
        if (run.Count == 0)
        {
            // What draws itself may leave other buffers and another program on the card, so the
            // next run with corners binds and sets everything again.
            program = null;
            if (run.Source is Veil veil) VeilPainter.Draw(veil, camera, places);
            else
                for (var at = 0; at < places.Count; at++)
                    if (Cut(run.Frame, places[at])) Draw((Visual)run.Source, camera);
            return;
        }
        if (program == null) card.Bind();
        Use(run, camera, ref program);
        for (var at = 0; at < places.Count; at++)
            if (Cut(run.Frame, places[at])) QuadUpload<Quads.Corner>.Draw(run.First, run.Count);
    }

    static void Use(in Quads.Run run, Camera camera, ref ShaderProgram? last)
    {
        var sheet = run.Source as GlyphSheet;
        // The order counts: plain white is asked before the look, so a grey run on it still gets
        // the plain program. Glow changes only the mix below.
        var program = sheet != null ? Screen.Program("letters", "interface")
            : ReferenceEquals(run.Source, Textures.White) ? Screen.Program("plain", "interface")
            : run.Look == Look.Grey ? Screen.Program("grey-picture", "interface")
            : Screen.Program("picture", "interface");
        if (program != last)
        {
            last = program;
            var (corner, size) = camera.Area;
            program.Set("uCorner", corner);
            program.Set("uSize", size);
        }
        Card.Use(run.Look == Look.Glow ? Mix.Light : Mix.Interface);
        if (sheet == null)
        {
            ((Texture)run.Source).Bind(0);
            return;
        }
        if (!sheets.TryGetValue(sheet, out var upload) || upload.Freed) sheets[sheet] = upload = new(sheet);
        upload.Bind();
        // Set for each run, as two sheets can follow each other under the same program.
        program.Set("uReach", upload.Reach);
    }

    /// <summary>From now on nothing is drawn outside of a frame and a place. False when they have nothing in common.</summary>
    public static bool Cut(Box frame, Box place)
    {
        // A frame from (10.4, 20) to (50.6, 40) and a place from (0, 0) to (30, 100) share (10,
        // 20) to (30, 40), a cut 20 wide and 20 high. A frame that rounds to no width is skipped.
        var both = new Box(Round(frame.Min), Round(frame.Max)).And(place);
        if (both.Empty) return false;
        Card.Cut(new((int)both.Min.X, (int)both.Min.Y, (int)both.Size.X, (int)both.Size.Y));
        return true;
    }

    static Vector2 Round(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));

    static void Draw(Visual thing, Camera camera)
    {
        inSpace.Clear();
        thing.Offer(camera, inSpace);
        if (inSpace.Count == 0) return;
        inSpace.Sort();
        Surface.StartPass(camera);
        inSpace.Draw(camera);
    }

    public static void Free()
    {
        card.Free();
        sheets.Clear();
    }

    /// <summary>A sheet of letters on the graphics card.</summary>
    sealed class GlyphUpload : Upload
    {
        readonly uint name = GL.Make(GL.GenTextures);

        /// <summary>Pixels of the sheet from one end of its distances to the other.</summary>
        public float Reach { get; }

        public GlyphUpload(GlyphSheet sheet)
        {
            // Glyphs without columns are passed over, and the last other one decides. With a
            // spread of 4 and 32 columns for a width of 16 it is 2 * 4 * 32 / 16 = 16.
            foreach (var glyph in sheet.Glyphs.Values)
                if (glyph.Columns > 0) Reach = 2 * sheet.Spread * glyph.Columns / glyph.Width;
            GL.BindTexture(GL.Texture2D, name);
            // Rows are packed one byte to a pixel. At the usual alignment of 4, a width of 13
            // would be read as 16 and the letters would shear; the setting outlasts this call, so
            // it is put back afterwards.
            GL.PixelStorei(GL.UnpackAlignment, 1);
            fixed (byte* start = sheet.Distances)
                GL.TexImage2D(GL.Texture2D, 0, (int)GL.R8, sheet.Width, sheet.Height, 0, GL.Red, GL.UnsignedByte, start);
            GL.PixelStorei(GL.UnpackAlignment, 4);
            GL.GenerateMipmap(GL.Texture2D);
            GL.Sample(GL.ClampToEdge, GL.LinearMipmapLinear);
            GL.TexParameterf(GL.Texture2D, GL.TextureLodBias, -0.8f);
        }

        public void Bind()
        {
            Touch();
            GL.ActiveTexture(GL.Texture0);
            GL.BindTexture(GL.Texture2D, name);
        }

        protected override void Free() => GL.Free(GL.DeleteTextures, name);
    }
}
