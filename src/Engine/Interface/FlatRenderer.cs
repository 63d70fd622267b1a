namespace Engine;

/// Sends the interface to the graphics card.
static unsafe class FlatRenderer
{
    static readonly Quads photographed = new();
    static readonly DrawList inSpace = new();
    static readonly Dictionary<GlyphSheet, GlyphUpload> sheets = [];
    static uint vertices, buffer, indices;
    static int indexed;

    static readonly Box[] everywhere = [new(new(-1e6f), new(1e6f))];

    /// The whole interface of a camera.
    public static void Draw(Camera camera)
    {
        if (Display.Painted(camera) is { } quads) Draw(camera, quads, everywhere);
        else
        {
            InterfacePainter.Paint(camera, photographed);
            Draw(camera, photographed, everywhere);
        }
    }

    /// Only what lies in these places. The card must draw on the camera's area.
    public static void Draw(Camera camera, Quads quads, IReadOnlyList<Box> places)
    {
        if (quads.Runs.Count == 0) return;
        if (vertices == 0) Prepare();
        GL.BindVertexArray(vertices);
        if (indexed < quads.Corners.Length / 4) SpaceQuads.IndexQuads(indexed = quads.Corners.Length / 2);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        fixed (Quads.Corner* start = quads.Corners) GL.BufferData(GL.ArrayBuffer, quads.Corners.Length * sizeof(Quads.Corner), start, GL.StreamDraw);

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
            program = null;
            if (run.Source is Veil veil) VeilPainter.Draw(veil, camera, places);
            else
                for (var at = 0; at < places.Count; at++)
                    if (Cut(run.Frame, places[at])) Draw((Visual)run.Source, camera);
            return;
        }
        if (program == null) GL.BindVertexArray(vertices);
        Use(run, camera, ref program);
        for (var at = 0; at < places.Count; at++)
            if (Cut(run.Frame, places[at])) GL.DrawElements(GL.Triangles, run.Count / 4 * 6, GL.UnsignedInt, run.First / 4 * 6 * sizeof(int));
    }

    static void Use(in Quads.Run run, Camera camera, ref ShaderProgram? last)
    {
        var sheet = run.Source as GlyphSheet;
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
        program.Set("uReach", upload.Reach);
    }

    /// Nothing is drawn outside of a frame and a place any more. False when they have nothing in common.
    public static bool Cut(Box frame, Box place)
    {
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

    static void Prepare()
    {
        vertices = GL.Make(GL.GenVertexArrays);
        buffer = GL.Make(GL.GenBuffers);
        indices = GL.Make(GL.GenBuffers);
        indexed = 0;
        GL.BindVertexArray(vertices);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        GL.BindBuffer(GL.ElementArrayBuffer, indices);
        for (uint i = 0; i < 4; i++) GL.EnableVertexAttribArray(i);
        GL.VertexAttribPointer(0, 2, GL.Float, 0, sizeof(Quads.Corner), 0);
        GL.VertexAttribPointer(1, 2, GL.Float, 0, sizeof(Quads.Corner), 8);
        GL.VertexAttribPointer(2, 4, GL.UnsignedByte, 1, sizeof(Quads.Corner), 16);
        GL.VertexAttribPointer(3, 2, GL.UnsignedByte, 1, sizeof(Quads.Corner), 20);
    }

    public static void Free()
    {
        vertices = 0;
        sheets.Clear();
    }

    /// A sheet of letters on the graphics card.
    sealed class GlyphUpload : Upload
    {
        readonly uint name = GL.Make(GL.GenTextures);

        /// Pixels of the sheet from one end of its distances to the other.
        public float Reach { get; }

        public GlyphUpload(GlyphSheet sheet)
        {
            foreach (var glyph in sheet.Glyphs.Values)
                if (glyph.Columns > 0) Reach = 2 * sheet.Spread * glyph.Columns / glyph.Width;
            GL.BindTexture(GL.Texture2D, name);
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
