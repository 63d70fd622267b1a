/*
 * Plays the ceremony for a prize on a canvas of its own. Give stores the prize first, then builds
 * the stage, whose OnStart runs Show and, inside it, Play. Play goes strictly in turn: the prize
 * appears, bare or out of a present, then come ribbon, stars, coins, the button and the flight
 * home. The steps share `shown`, the prize itself, which must be a direct child of `things` by the
 * time BringHome runs. Nearly all motion runs in real time, and tweens that aren't yielded overlap
 * the next step.
 */
namespace Game;

/// <summary>What she is given. Whatever isn't set isn't shown.</summary>
public sealed class Prize
{
    /// <summary>Saves the prize, before anything is seen: who switches off meanwhile has it all the same.</summary>
    public required Action Store;

    /// <summary>
    /// Without a picture a star is shown, a little smaller.
    /// </summary>
    public Sprite? Picture;

    /// <summary>Something that lies on the picture and goes with it.</summary>
    public SceneObject? Inside;

    public string Words = "txt_cool";
    public int Stars;

    /// <summary>True if it comes in a present that she opens.</summary>
    public bool Packed;

    /// <summary>What flies into a purse, how many of them, and how many she had.</summary>
    public string Coin = "UI/coin";
    /// <summary>
    /// Store has already run when the purse appears, so the caller has to note CoinsBefore before
    /// calling Give. With Coins at 0 no purse comes.
    /// </summary>
    public int Coins, CoinsBefore;

    /// <summary>Where the prize belongs: it flies there at the end.</summary>
    public SceneObject? Home;
}

/// <summary>Gives her what friends and other players have sent: yield return Reward.Give(new() { ... }). It goes its way to the end even
/// when nobody waits.</summary>
public sealed class Reward : Component
{
    /// <summary>
    /// Resting heights: the prize hangs at Middle, the box stands at BoxFoot, and the lid sits
    /// LidHeight above the box's own origin.
    /// </summary>
    const float Middle = 60, BoxFoot = -110, LidHeight = 104;

    Prize prize = null!;
    Veil glass = null!;
    SceneObject light = null!, things = null!, shown = null!;
    /// <summary>
    /// `touched` is set by a press on the glass and opens the present; `goesOn` is set by the
    /// button and ends the ceremony.
    /// </summary>
    bool touched, goesOn;

    /// <summary>
    /// As an iterator this does nothing, not even Store, until it is first advanced, so calling it
    /// without running it loses the prize.
    /// </summary>
    public static IEnumerator Give(Prize prize)
    {
        prize.Store();
        var stage = Build(prize).Enter();
        while (stage != null) yield return null;
    }

    static SceneObject Build(Prize prize) => Canvas.Build("Reward", 30).With<Reward>(reward =>
    {
        reward.prize = prize;
        // The light is added before the things, so that rays and rings lie behind the prize.
        reward.Object.Add(
            Kit.Mask().Is(out reward.glass),
            new SceneObject("Light").Is(out reward.light),
            new SceneObject("Things").With<Rectangle>(part => part.Fill()).Is(out reward.things));
    });

    protected override void OnStart()
    {
        glass.Get<PointerTrigger>()!.On(PointerCall.Pressed, _ => touched = true);
        VimoAudio.LowerMusic(Object);
        StartRoutine(Show());
    }

    /// <summary>Shows all of it, and removes it at the end even if a step has failed.</summary>
    IEnumerator Show()
    {
        yield return StartRoutine(Play());
        Object.Destroy();
    }

    IEnumerator Play()
    {
        Tweens.Value(glass, 0, 1, 0.25f, strength => glass.Strength = strength).InRealTime();
        // The star is only a start: its sprite is replaced if the prize has a picture, otherwise
        // it stays and is fitted to 220 instead of 300.
        shown = Kit.Icon("UI/star", 10);
        if (prize.Picture is { } picture)
        {
            shown.Get<Image>()!.Sprite = picture;
            Kit.FitInto(shown.Get<Image>()!, 300);
        }
        else Kit.FitInto(shown.Get<Image>()!, 220);
        // As a child it follows every move, turn and scale of the prize.
        if (prize.Inside is { } inside) shown.Add(inside);

        if (prize.Packed) yield return Unpack();
        else
        {
            things.Add(shown.At(0, Middle));
            Shine();
            shown.PopUp(0.55f, over: 0.28f);
            yield return Wait.RealSeconds(0.45f);
        }
        yield return Unroll();
        for (var i = 0; i < prize.Stars; i++) yield return HitStar(i);
        if (prize.Coins > 0) yield return Count();
        yield return WaitForNext();
        yield return BringHome();
    }

    /// <summary>Rays, a ring of light, stars and paper, all behind what is won.</summary>
    void Shine()
    {
        VimoAudio.PlaySound("sound_effect/reward");
        var rays = Kit.Picture("UI/rays", 1500, 1500, more: image => image.Color = Color.Hex("#F3B8FF").WithAlpha(0)).At(0, Middle);
        var glow = Kit.Picture("UI/glow", 760, 760, more: image => image.Color = Color.Hex("#FFE9FB").WithAlpha(0)).At(0, Middle);
        light.Add(rays, glow);
        rays.Get<Image>()!.FadeTo(0.42f, 0.3f).InRealTime();
        glow.Get<Image>()!.FadeTo(0.85f, 0.2f).InRealTime();
        Tweens.Value(rays, 0, 360, 60, angle => rays.LocalAngles = new(0, 0, angle)).Repeat().InRealTime();
        Ring(0, Middle, 560, 0.5f);
        var burst = new SceneObject("Burst").At(0, Middle);
        light.Add(burst);
        Joy.At(burst, JoyStep.Present);
    }

    void Ring(float x, float y, float radius, float seconds)
    {
        // Drawn at its final size and scaled up from a tenth: a radius of 560 gives a picture 1120
        // wide that starts at 112.
        var ring = Kit.Picture("Particles/ring", 2 * radius, 2 * radius).At(x, y);
        light.Add(ring);
        ring.LocalScale = new(0.1f);
        ring.ScaleTo(1, seconds).With(Ease.OutCubic).InRealTime();
        ring.Get<Image>()!.FadeTo(0, seconds).With(Ease.InQuad).InRealTime().Then(ring.Destroy);
    }

    // ------------------------------------------------------------------ the present

    IEnumerator Unpack()
    {
        var back = Kit.Picture("UI/present_back");
        var front = Kit.Picture("UI/present_front");
        var lid = Kit.Picture("UI/present_lid").At(0, LidHeight);
        var gleam = Kit.Picture("UI/glow", 300, 120, more: image => image.Color = Color.Hex("#FFF3B0").WithAlpha(0)).At(0, 84);
        // The order is the depth: the gleam lies between back and front wall, where the prize will
        // rise later.
        var box = new SceneObject("Present", back.At(0, 30), gleam, front, lid);
        things.Add(box);

        yield return Each(0.36f, t =>
        {
            // Falls faster and faster: 690 at the start, 490 at half time, -110 at the end.
            box.At(0, BoxFoot + 800 * (1 - t * t));
            box.LocalScale = new(0.95f, 1.1f, 1);
        });
        VimoAudio.PlaySound("sound_effect/contest_16_medium_jump");
        Dust();
        // Two swings that die away. At t = 0 the box is pressed by 0.26, at t = 0.25 it is
        // stretched by about 0.15, and at t = 1 it is at rest.
        yield return Each(0.55f, t => Flatten(box, 0.26f * MathF.Cos(t * 2 * MathF.Tau) * (1 - t) * (1 - t)));

        // It wriggles, stronger each time, until a finger comes.
        touched = false;
        // Presses made during the fall have just been cleared and don't count. After four seconds
        // it opens without a finger.
        for (var time = 0f; !touched && time < 4; time += Clock.RealDelta)
        {
            // Each second is one turn, with movement only from 0.1 to 0.6 of it. At 2.35 seconds
            // turn is 2, part 0.5 and force 0.9.
            var (turn, part) = ((int)time, Math.Clamp((time % 1 - 0.1f) / 0.5f, 0, 1));
            var force = 0.6f + 0.15f * turn;
            // True on the frame in which part leaves 0, so a turn clicks as it begins and not on
            // every frame.
            if (part > 0 && part - Clock.RealDelta / 0.5f <= 0) VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
            box.LocalAngles = new(0, 0, 7 * force * MathF.Sin(part * 3 * MathF.Tau) * (1 - part));
            lid.At(0, LidHeight + 26 * force * Motions.Hop(part));
            gleam.Get<Image>()!.Alpha = force * Motions.Hop(part);
            // The hand comes in the pause after the second wriggle, at about 1.55 seconds, to
            // those who haven't pressed by then.
            if (turn >= 1 && part > 0.9f) PointingHand.PointAt(front);
            yield return null;
        }

        // It holds its breath before it opens.
        PointingHand.Leave();
        VimoAudio.PlaySound(VimoAudioID.Update_117);
        // The press may come in the middle of a wriggle, so box and lid are put straight before
        // the squeeze.
        box.LocalAngles = default;
        lid.At(0, LidHeight);
        yield return Each(0.12f, t => Flatten(box, 0.24f * t));
        Flatten(box, 0);
        Shine();
        Tweens.Value(lid, 0, 1, 0.6f, t =>
        {
            // Thrown to the right in an arc: from 104 it passes 354 at half time and ends at 484.
            // The fade below finishes at the same moment.
            lid.At(240 * t, LidHeight + 620 * t - 240 * t * t);
            lid.LocalAngles = new(0, 0, -210 * t);
        }).InRealTime();
        lid.Get<Image>()!.FadeTo(0, 0.2f).After(0.4f).InRealTime();

        // It rises from between the two walls and turns round once.
        box.Add(shown);
        // Taking the front wall's place pushes that wall one further, so it covers the prize while
        // it rises.
        shown.SiblingIndex = front.SiblingIndex;
        yield return Wait.RealSeconds(0.06f);
        yield return Each(0.55f, t =>
        {
            var size = Motions.Pop(t, 0.28f);
            // Rises to 200 within the box, which is 90 on the stage, 30 above Middle; the last
            // move below lets it settle.
            shown.At(0, (Middle - BoxFoot + 30) * Ease.OutCubic.At(t));
            // The cosine runs from 1 through -1 back to 1, so the flat picture narrows, shows
            // mirrored and widens again, like one full turn.
            shown.LocalScale = new(size * MathF.Cos(Ease.OutCubic.At(t) * MathF.Tau), size, 1);
        });
        // It has to leave the box before the box drops away, or it would sink and be switched off
        // with it. BringHome also relies on finding it directly under `things`.
        shown.SetParent(things);
        shown.SiblingIndex = 0;
        Tweens.Value(box, 0, 1, 0.22f, t => box.At(0, BoxFoot - 500 * t * t)).InRealTime().Then(() => box.Active = false);
        shown.MoveTo(new(0, Middle, 0), 0.22f).With(Ease.OutQuad).InRealTime();
    }

    /// <summary>Presses the box flat, or stretches it, while its foot stays on the ground.</summary>
    static void Flatten(SceneObject box, float by)
    {
        box.LocalScale = new(1 + by * 0.5f, 1 - by, 1);
        // The foot lies 96 below the box's origin. Pressed by 0.25, the origin sinks 24 and the
        // foot is 72 below it, again 96 under BoxFoot.
        box.At(0, BoxFoot - 96 * by);
    }

    void Dust()
    {
        for (var i = 0; i < 10; i++)
        {
            var side = i % 2 == 0 ? 1 : -1;
            // Looks random but is the same each time: 44, 81, 78, 75 and so on, always below 84.
            var size = 44 + i * 37 % 40;
            var puff = Kit.Picture("Particles/puff", size, size).At(side * (60 + 10 * i), BoxFoot - 100 + size * 0.3f);
            things.Add(puff);
            puff.MoveX(side * (120 + 26 * i), 0.5f).With(Ease.OutCubic).InRealTime();
            puff.ScaleTo(1.5f, 0.5f).InRealTime();
            puff.Get<Image>()!.FadeTo(0, 0.5f).InRealTime().Then(puff.Destroy);
        }
    }

    // ------------------------------------------------------------------ what belongs to it

    IEnumerator Unroll()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_17);
        var ribbon = Kit.Ribbon(prize.Words, Hue.Violet, wide: true).At(0, -158);
        ribbon.Name = "Ribbon";
        things.Add(ribbon);
        yield return Each(0.3f, t => ribbon.LocalScale = new(Motions.Pop(t, 0.08f), 0.6f + 0.4f * t, 1));
    }

    /// <summary>Lets a star fly in from the viewer's side.</summary>
    IEnumerator HitStar(int i)
    {
        var middle = (prize.Stars - 1) / 2f;
        // Centres the row and lifts its middle: three stars stand at -124, 0 and 124, the middle
        // one 18 higher. A single star stands at 0.
        var star = Kit.Icon("UI/star", 96).At((i - middle) * 124, Middle + 212 + 18 * (middle - MathF.Abs(i - middle)));
        things.Add(star);
        yield return Each(0.15f, t => star.LocalScale = new(2.4f - 1.4f * t * t));
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        Ring(star.LocalPosition.X, star.LocalPosition.Y, 84, 0.3f);
        Joy.At(star, JoyStep.Chosen);
        star.Get<Image>()!.Wobble();
        yield return Wait.RealSeconds(0.12f);
    }

    /// <summary>Counts coins into the purse: up to twelve hang round the prize for a moment, then each flies home.</summary>
    IEnumerator Count()
    {
        var purse = Kit.Purse(prize.Coin, $"{prize.CoinsBefore}", 240);
        things.Add(Kit.Corner(1, 1, purse.At(-160, -70)));
        purse.PopUp(0.27f);
        var number = purse.GetBelow<Text>()!;
        // Never empty, since Play calls this only with Coins above 0; the divisions by its length
        // depend on that.
        var coins = new SceneObject[Math.Min(prize.Coins, 12)];
        for (var i = 0; i < coins.Length; i++)
        {
            // Sine serves as x and cosine as y, so the first coin hangs at the top and the others
            // follow clockwise.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / coins.Length);
            var coin = coins[i] = Kit.Icon(prize.Coin, 58).At(0, Middle);
            things.Add(coin);
            coin.MoveTo(new(sine * 190, Middle + 10 + cosine * 160, 0), 0.26f).With(Ease.OutBack).InRealTime();
        }
        VimoAudio.PlaySound(VimoAudioID.Button_Click_05);
        yield return Wait.RealSeconds(0.45f);

        var home = 0;
        foreach (var coin in coins)
        {
            coin.FlyTo(purse.Children[0].Position, 0.42f, 0.9f).Then(() =>
            {
                coin.Destroy();
                // Counts landings, and multiplies before it divides, so the last coin gives the
                // exact sum. With 100 before and 50 won, twelve coins show 104 after the first,
                // 125 after the sixth and 150 at the end.
                number.Content = $"{prize.CoinsBefore + prize.Coins * ++home / coins.Length}";
                VimoAudio.PlaySound(VimoAudioID.Button_Click_09);
                // Coins set out 0.06 seconds apart but a hop lasts 0.14, so the last hop is
                // stopped before it can fight with the new one over the scale.
                Tweens.Cancel(purse);
                Tweens.Value(purse, 0, 1, 0.14f, t => purse.LocalScale = new(1 + 0.14f * Motions.Hop(t))).InRealTime();
            });
            yield return Wait.RealSeconds(0.06f);
        }
        // The flights aren't awaited; this pause gives the last coins time to land before the
        // button comes.
        yield return Wait.RealSeconds(0.5f);
    }

    IEnumerator WaitForNext()
    {
        // Only this button ends the wait; a press on the glass doesn't.
        var next = Kit.GoButton("txt_next", "RewardNext", sign: "play").WhenClicked(() => goesOn = true).Calls();
        things.Add(Kit.Corner(0.5f, 0, next.At(0, 84)));
        next.PopUp(0.3f);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
        while (!goesOn) yield return null;
    }

    /// <summary>Brings the room back, while what is won flies to its place.</summary>
    IEnumerator BringHome()
    {
        glass.Touchable = false;
        var from = glass.Strength;
        // The light isn't among the things, so it is added by hand. The prize is left out, as it
        // still has to fly.
        var away = things.Children.Where(thing => thing != shown).Append(light).ToArray();
        foreach (var thing in away) thing.GetOrAdd<Group>().FadeTo(0, 0.2f).InRealTime();
        yield return Each(0.2f, t => glass.Strength = from * (1 - t));
        // Matches both a prize without a home and a home destroyed during the ceremony; then the
        // prize shrinks away where it is.
        if (prize.Home is not { Destroyed: false } home)
        {
            yield return Each(0.2f, t => shown.LocalScale = new(1 - t * t));
            yield break;
        }
        yield return shown.FlyTo(home.Position, 0.4f, 0.22f);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        shown.Active = false;
        Joy.At(home, JoyStep.Chosen);
        home.Get<Image>()?.Wobble(0.44f, 1.6f);
    }

    /// <summary>
    /// Calls show with 0, then with growing parts of the time, and finally with exactly 1, so the
    /// end position doesn't depend on the frame rate. Frames of 0.1 seconds over 0.36 give about 0,
    /// 0.28, 0.56, 0.83 and 1. Nothing is yielded after the 1, so the caller's next step can follow
    /// in the same frame.
    /// </summary>
    static IEnumerator Each(float seconds, Action<float> show)
    {
        for (var time = 0f; time < seconds; time += Clock.RealDelta)
        {
            show(time / seconds);
            yield return null;
        }
        show(1);
    }
}
