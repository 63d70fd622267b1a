using Game;

namespace Robot;

/// <summary>A child who can't read and knows nothing by herself. She waits until a hand on the screen shows something, and does exactly that:
/// her finger comes down where the hand did, goes the same way in the same time, and lifts where it lifted. But it is a child's finger: it misses by half
/// a centimetre, lets go too early, or taps twice.</summary>
sealed class Shown
{
    /// <summary>Seconds without a hand after which she has an idea, or goes away; and how long all of it may take.</summary>
    const float Bored = 12, Patience = 25, Longest = 900;

    /// <summary>How often she does the same in vain before she takes care and doesn't miss any more, and how often in all.</summary>
    const int Careless = 4, Tries = 12;

    /// <summary>One pull in so many is let go half way, and one tap in so many is done twice.</summary>
    const int LetsGo = 6, TapsTwice = 8;

    /// <summary>A hand is down when it is so near its place. One that goes farther than this many pixels pulls, and doesn't tap.</summary>
    const float Down = 3, Way = 20;

    readonly Player player;
    readonly Random dice = new(Chance.Index(int.MaxValue));
    readonly Dictionary<GuideHand, List<Vector2>> seen = [];
    readonly Dictionary<(string, int, Vector2, Vector2), int> tried = [];

    List<Vector2>? shown;

    /// <summary>Whether she wants what lies there. If not, she waits until something else is shown.</summary>
    public Predicate<SceneObject> Likes = _ => true;

    public Shown(Player player)
    {
        this.player = player;
        player.Stepped += Watch;
    }

    static int Points => VimoRoot.GetInstance<GameGlobalData>().m_SceneScore;

    /// <summary>Remembers where each hand is from its press until it lifts or goes.</summary>
    void Watch()
    {
        if (Input.Touches.Count > 0)
        {
            seen.Clear();
            return;
        }
        var down = Scenes.FindParts<GuideHand>().Where(IsDown).ToList();
        foreach (var guide in down)
        {
            if (!seen.TryGetValue(guide, out var way)) seen[guide] = way = [];
            way.Add(TipOf(guide));
        }
        foreach (var guide in seen.Keys.Except(down).ToList())
        {
            if (HitTest.At(seen[guide][0]) is not { } thing || Likes(thing.Object)) shown ??= seen[guide];
            seen.Remove(guide);
        }
    }

    static bool IsDown(GuideHand guide)
    {
        var hand = guide.Object.Find("Arm")!.Children[0];
        return OnScreen.Clearness(hand.Get<Image>()!) > 0.5f && OnScreen.Above(guide.Object).All(each => each.LocalScale.X != 0) && hand.LocalPosition.Length() < Down;
    }

    static Vector2 TipOf(GuideHand guide) => guide.Object.GetAbove<Canvas>()!.Camera.ToScreen(guide.Object.Position).AsVector2();

    /// <summary>Does what she is shown until that has led where it should. Where nothing is shown for a while, she may have an idea of her own.</summary>
    public void Until(string what, Func<bool> reached, Func<bool>? idea = null)
    {
        tried.Clear();
        shown = null;
        var begun = Clock.RealTime;
        for (var since = begun; !reached();)
        {
            player.Step();
            if (shown is { } way)
            {
                Repeat(way);
                since = Clock.RealTime;
            }
            // A show is there to be looked at.
            else if (Scenes.FindPart<ContestPlayDanceUIControl>() != null) since = Clock.RealTime;
            else if (Clock.RealTime - since > Bored && idea?.Invoke() == true) since = Clock.RealTime;
            Player.Expect(Clock.RealTime - begun < Longest, $"After {Longest} seconds still not: {what}.");
            Player.Expect(Clock.RealTime - since < Patience, $"For {Patience} seconds nothing has been shown, and still not: {what}. What is: {Player.Offers()}.");
        }
        player.Say($"Done: {what}.");
    }

    void Repeat(List<Vector2> way)
    {
        var pulls = way.Max(place => Vector2.Distance(place, way[0])) > Way;
        var times = tried[Key()] = tried.GetValueOrDefault(Key()) + 1;
        var own = times > Careless ? way : AsShePointed(way, pulls);
        player.Say($"{(pulls ? "pulls" : "taps")} {Met(way)}{(Met(own) == Met(way) ? "" : $", but gets {Met(own)}")}, {Points} points");
        Player.Expect(times <= Tries, $"She has done the same {Tries} times, without a point more.");
        Follow(own);
        if (times <= Careless && !pulls && dice.Next(TapsTwice) == 0) Follow(own);
        shown = null;

        string Met(List<Vector2> places) => HitTest.Explain(places[0]) + (pulls ? $" to {HitTest.Explain(places[^1])}" : "");
        (string, int, Vector2, Vector2) Key() => (Scenes.Active.Name, Points, Rounded(way[0]), Rounded(way[^1]));
        static Vector2 Rounded(Vector2 place) => new(MathF.Round(place.X / Way), MathF.Round(place.Y / Way));
    }

    /// <summary>The whole way lies beside the one that she was shown, and leads a little astray.</summary>
    List<Vector2> AsShePointed(List<Vector2> way, bool pulls)
    {
        var (beside, astray) = (Miss(), Miss() / 3);
        var end = pulls && dice.Next(LetsGo) == 0 ? way.Count / 2 : way.Count;
        return [.. way.Take(end).Select((place, i) => place + beside + astray * i / way.Count)];
    }

    /// <summary>A bell curve in each direction. Half a centimetre on average is a fortieth of a usual screen's height.</summary>
    Vector2 Miss()
    {
        const float spread = 0.8f / 40;
        var (sine, cosine) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        return spread * Window.Size.Y * MathF.Sqrt(-2 * MathF.Log(1 - dice.NextSingle())) * new Vector2(cosine, sine);
    }

    void Follow(List<Vector2> way)
    {
        Input.Press(way[0]);
        player.Step();
        foreach (var place in way.Skip(1))
        {
            Input.Move(place);
            player.Step();
        }
        Input.Release();
        player.Step();
        player.Step();
    }
}
