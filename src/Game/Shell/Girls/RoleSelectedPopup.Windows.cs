namespace Game;

// The windows: who is looked at, and where they, the girls and their names are.
public sealed partial class RoleSelectedPopup
{
    const float Lean = 70, Wide = 1.5f, Narrow = 0.85f, Falling = 0.45f, Fallen = Falling + 0.15f;

    /// <summary>Metres from the camera.</summary>
    const float Distance = 8;

    /// <summary>Where a hand points into her world without covering her, in the interface's units, and how wide the hand is.</summary>
    const float BesideHer = 130, HandWide = 104;

    /// <summary>From her feet down to the middle of her name, in the interface's units.</summary>
    const float BelowFeet = 52;

    /// <summary>When her head leans aside, her picture is moved back by this part of that way: her face stays in the middle of her window.</summary>
    const float FollowsHead = 0.9f;

    readonly float[] shares = [0, 0, 0, 0];
    int looked = -1, roomy = -1;
    Portrait shown = choosing;
    float age, pointed = float.NegativeInfinity;
    Vector2 rested;

    /// <summary>How far the chosen one's name has gone from her window's edge to the floor below her, from 0 to 1.</summary>
    float below;

    /// <summary>How far the windows have gone back the way they came, from 0 to 1.</summary>
    float gone;

    static SceneObject World(GameRoleID role, string name) => new SceneObject(name).With<Rectangle>(part => part.PinTo(0, 0.5f)).With<GirlWorld>(world =>
    {
        world.Girl = role;
        world.Lean = Lean;
        world.Rectangle.Size = new(300, Canvas.UsualHeight);
    }).With<VimoUINormalButton>(button =>
    {
        button.buttonId = name;
        button.pressScale = null;
    }).Add(new SceneObject("Beside").At(BesideHer, 0));

    // ------------------------------------------------------------------ who is looked at

    Vector3? LookedAtBy(int which)
    {
        if (m_SelectIndex >= 0 && which == m_SelectIndex || looked == which) return null;
        return looked >= 0 && Girls.Count > 0 ? Girls[looked].Head.Position : null;
    }

    protected override void OnUpdate()
    {
        age += Clock.Delta;
        if (m_SelectIndex < 0)
        {
            // Who has the room keeps it, or the girls would move aside while a slow hand reaches for one of them.
            if (WindowAt(Input.Position) is >= 0 and var under) roomy = under;
            if (Input.Touches.Count > 0 || Input.Position != rested) pointed = age;
            rested = Input.Position;
            var (before, alone) = (looked, age - pointed > PointingHand.Patience);
            looked = !alone ? roomy : age < 1.7f ? -1 : (int)((age - 1.7f) / 2.3f) % 4;
            // Each of them can be chosen.
            if (alone && looked != before && looked >= 0 && TouchLight.Idle >= PointingHand.Patience) PointingHand.PointAt(windows[looked].Children[0]);
        }
        for (var i = 0; i < 4; i++)
        {
            var wanted = m_SelectIndex >= 0 ? (i == m_SelectIndex ? 1 : 0) : roomy < 0 ? 1 : i == roomy ? Wide : Narrow;
            shares[i] += (wanted - shares[i]) * 0.2f;
        }
        if (m_SelectIndex >= 0) below += (1 - below) * 0.2f;
        Arrange();
    }

    /// <summary>The window at a point of the screen, also while the windows still fall to their places; -1 if there is none.</summary>
    int WindowAt(Vector2 pixel)
    {
        var place = (pixel / Window.Size - new Vector2(0, 0.5f)) * Screen;
        return Array.FindIndex(windows, window => window.Get<GirlWorld>()!.Covers(place with { X = place.X - window.Rectangle!.AnchoredPosition.X }));
    }

    // ------------------------------------------------------------------ where everything is

    Vector2 Screen => Object.Rectangle!.Size;

    /// <summary>How many metres of their worlds are seen. Narrow windows show more of their height, or the girls would cover each other.</summary>
    float High => shown.Height * MathF.Pow(Math.Max(1, 1.7f * Screen.Y / Screen.X), 1.6f);

    float UnitsPerMetre => Screen.Y / High;

    /// <summary>How far a window still is above its place. Two fall from above, two come from below.</summary>
    float Above(int which) => (1 - Ease.OutBack.At(Math.Clamp((age - which * 0.05f) / Falling, 0, 1)) + gone * 1.15f) * Screen.Y * (which % 2 == 0 ? 1 : -1);

    /// <summary>Gives each window its share of the width, and puts each girl in the middle of hers.</summary>
    void Arrange()
    {
        wall.Enabled = age > Fallen && gone == 0;
        var (sum, left) = (Math.Max(shares.Sum(), 0.01f), -Lean);
        for (var i = 0; i < 4; i++)
        {
            var width = shares[i] / sum * (Screen.X + 2 * Lean);
            windows[i].Rectangle!.Size = new(width, Screen.Y);
            windows[i].Rectangle!.AnchoredPosition = new(left + width / 2, Above(i));
            // The part that can be seen. In a narrow one the hand points at herself, or it would lie in the next girl's world or beside the screen.
            var (start, end) = (Math.Max(left, 0), Math.Min(left + width, Screen.X));
            windows[i].Children[0].SetLocal_X((start + end) / 2 - left - width / 2 + Math.Min(BesideHer, (end - start) / 2 - HandWide));
            PlaceName(i, left, left + width);
            PlaceGirl(i, (start + end) / 2 - Screen.X / 2);
            left += width;
        }
        if (m_RawImage.Get<LivePicture>() is not { } picture) return;
        picture.Eye.FieldOfView = Camera.FieldFor(High, Distance);
        picture.Eye.Object.LocalPosition = new(0, shown.Middle, Distance);
        for (var i = 0; i < Girls.Count; i++)
        {
            KeepInside(i, picture.Eye);
            LayShadow(i, picture.Eye);
        }
    }

    /// <summary>Writes her name at the lower edge of her window; the chosen one's goes down to her feet.</summary>
    void PlaceName(int which, float left, float right)
    {
        // Down there her window lies further to the left.
        var lower = Lean * 0.42f * (1 - below);
        var (from, to) = (Math.Max(left - lower, 0), Math.Min(right - lower, Screen.X));
        // Where her feet leave the picture her name stays in it.
        var low = 64 - Screen.Y / 2;
        var high = float.Lerp(low, Math.Max(low, -shown.Middle * UnitsPerMetre - BelowFeet), below) + Above(which);
        names[which].Rectangle!.Width = Math.Clamp(to - from, 100, 300);
        names[which].LocalPosition = new((from + to - Screen.X) / 2 + m_RawImage.LocalPosition.X, high, 0);
        names[which].Active = m_SelectIndex < 0 || which == m_SelectIndex;
    }

    void PlaceGirl(int which, float middle)
    {
        if (Girls.Count == 0 || teamIsThere && which != m_SelectIndex) return;
        // Girls who aren't chosen leave at their own side.
        if (m_SelectIndex >= 0 && which != m_SelectIndex) middle += (which < m_SelectIndex ? -1 : 1) * (1 - shares[which]) * 300;
        var girl = Girls[which];
        var leans = girl.Head.Position.X - girl.Object.Position.X;
        girl.Object.LocalPosition = new(-middle / UnitsPerMetre - leans * FollowsHead, Above(which) / UnitsPerMetre, 0);
    }

    /// <summary>Lays a shadow at a girl's feet, for the picture of the girls has no floor of its own.</summary>
    void LayShadow(int which, Camera eye)
    {
        const float wide = 0.62f, deep = 0.13f;
        var girl = Girls[which].Object;
        shadows[which].Active = m_SelectIndex >= 0;
        var ground = eye.ToScreen(girl.Position);
        var units = eye.PixelsPerMetre(girl.Position) * Screen.Y / eye.SurfaceSize.Y;
        shadows[which].LocalPosition = m_RawImage.LocalPosition + new Vector3((ground.AsVector2() / eye.SurfaceSize - new Vector2(0.5f)) * Screen, 0);
        shadows[which].Rectangle!.Size = new Vector2(wide, deep) * units;
    }

    /// <summary>Cuts a girl off at the edges of her window: nobody reaches into another one's world, until they are a team.</summary>
    void KeepInside(int which, Camera eye)
    {
        var slice = Girls[which].Object.GetOrAdd<Slice>();
        slice.Enabled = !teamIsThere;
        var (middle, half) = (windows[which].Rectangle!.AnchoredPosition.X, windows[which].Rectangle!.Width / 2);
        (slice.From, slice.To) = (Side(eye, middle - half), -Side(eye, middle + half));
    }

    /// <summary>The plane through the eye and a leaning line; its front is what lies to the right of it.</summary>
    Vector4 Side(Camera eye, float at)
    {
        var pixels = eye.SurfaceSize.Y / Screen.Y;
        var place = eye.Object.Position;
        var low = eye.ToWorld(new((at - Lean / 2) * pixels, 0, Distance)) - place;
        var high = eye.ToWorld(new((at + Lean / 2) * pixels, eye.SurfaceSize.Y, Distance)) - place;
        var normal = Vector3.Normalize(Vector3.Cross(high, low));
        return new(normal, -Vector3.Dot(normal, place));
    }
}

/// <summary>White lines between windows that lean.</summary>
sealed class WindowLines : Graphic
{
    const float Half = 6;

    public SceneObject[] Windows = [];

    public override void Paint(Quads quads)
    {
        var screen = Rectangle.Bounds;
        for (var i = 1; i < Windows.Length; i++)
        {
            var world = Windows[i].Get<GirlWorld>()!;
            var left = Windows[i].Rectangle!.AnchoredPosition.X - Windows[i].Rectangle!.Width / 2 + screen.Min.X;
            var low = new Vector2(left - world.Lean / 2, screen.Min.Y);
            var high = new Vector2(left + world.Lean / 2, screen.Max.Y);
            Add(quads, low, high, -Half, Half, false);
            Add(quads, low, high, Half, Half + 1.5f, true);
            Add(quads, low, high, -Half, -Half - 1.5f, true);
        }
    }

    void Add(Quads quads, Vector2 low, Vector2 high, float from, float to, bool fades)
    {
        Vector2 a = quads.Point(low + new Vector2(from, 0)), b = quads.Point(high + new Vector2(from, 0)), c = quads.Point(high + new Vector2(to, 0)), d = quads.Point(low + new Vector2(to, 0));
        quads.Add(Textures.White, a, default, b, default, c, default, d, default, Color, Look, last: fades ? Color.WithAlpha(0) : null);
    }
}
