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

    /// Only what lies in these places. The surface and the camera's area on it must be bound.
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
        GL.Disable(GL.ScissorTest);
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
        if (program == null)
        {
            Renderer.FlatState();
            GL.BindVertexArray(vertices);
        }
        Use(run, camera, ref program);
        for (var at = 0; at < places.Count; at++)
            if (Cut(run.Frame, places[at])) GL.DrawElements(GL.Triangles, run.Count / 4 * 6, GL.UnsignedInt, run.First / 4 * 6 * sizeof(int));
    }

    static void Use(in Quads.Run run, Camera camera, ref ShaderProgram? last)
    {
        var sheet = run.Source as GlyphSheet;
        var program = sheet != null ? Screen.Program("letters", Letters, Vertex)
            : ReferenceEquals(run.Source, Textures.White) ? Screen.Program("plain", Plain, Vertex)
            : run.Look == Look.Grey ? Screen.Program("grey picture", Grey, Vertex)
            : Screen.Program("picture", Picture, Vertex);
        if (program != last)
        {
            last = program;
            var (corner, size) = camera.Area;
            program.Set("uCorner", corner);
            program.Set("uSize", size);
            program.Set("uPicture", 0);
        }
        GL.BlendFunc(GL.One, run.Look == Look.Glow ? GL.One : GL.OneMinusSrcAlpha);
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
        GL.Enable(GL.ScissorTest);
        GL.Scissor((int)both.Min.X, (int)both.Min.Y, (int)both.Size.X, (int)both.Size.Y);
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

    const string Vertex = """
        layout(location = 0) in vec2 aPlace;
        layout(location = 1) in vec2 aUv;
        layout(location = 2) in vec4 aColor;
        layout(location = 3) in vec2 aStyle;
        uniform vec2 uCorner, uSize;
        out vec2 vUv, vStyle;
        out vec4 vColor;
        void main()
        {
            vUv = aUv;
            vColor = vec4(aColor.rgb * aColor.a, aColor.a);
            vStyle = aStyle;
            gl_Position = vec4((aPlace - uCorner) / uSize * 2 - 1, 0, 1);
        }
        """;

    // Shades behind popups cover the whole screen; without a texture they cost half.
    const string Plain = """
        in vec4 vColor;
        out vec4 color;
        void main() { color = vColor; }
        """;

    /// Less than half a step of a colour, different for each pixel: without it soft gradients show their steps.
    public const string Grain = """
        float grain() { return (fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))) - 0.5) * 0.0038; }
        """;

    const string Picture = Grain + """

        in vec2 vUv;
        in vec4 vColor;
        uniform sampler2D uPicture;
        out vec4 color;
        void main()
        {
            color = texture(uPicture, vUv) * vColor;
            color.rgb += grain();
        }
        """;

    const string Grey = """
        in vec2 vUv;
        in vec4 vColor;
        uniform sampler2D uPicture;
        out vec4 color;
        void main()
        {
            color = texture(uPicture, vUv) * vColor;
            color.rgb = dot(color.rgb, vec3(0.3, 0.55, 0.15)) * vec3(1.02, 0.98, 0.97);
        }
        """;

    // The style holds the distance where the ink ends, and how softly.
    const string Letters = """
        in vec2 vUv, vStyle;
        in vec4 vColor;
        uniform sampler2D uPicture;
        uniform float uReach;
        out vec4 color;
        void main()
        {
            float sharp = uReach / max(length(dFdx(vUv) * vec2(textureSize(uPicture, 0))), 0.0001);
            float from = texture(uPicture, vUv).r - vStyle.x;
            color = vColor * (vStyle.y > 0 ? smoothstep(-vStyle.y, vStyle.y, from) : clamp(from * sharp + 0.5, 0, 1));
        }
        """;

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
            GL.TexParameteri(GL.Texture2D, GL.TextureWrapS, (int)GL.ClampToEdge);
            GL.TexParameteri(GL.Texture2D, GL.TextureWrapT, (int)GL.ClampToEdge);
            GL.TexParameteri(GL.Texture2D, GL.TextureMinFilter, (int)GL.LinearMipmapLinear);
            GL.TexParameteri(GL.Texture2D, GL.TextureMagFilter, (int)GL.Linear);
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
