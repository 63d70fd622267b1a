/*
 * Paints the backdrops and writes each of them twice: as a soft page under Pic and as a small
 * framed card under icon. Make goes through the list of painters and hands the same painter to
 * both pictures, so a change to a scene reaches its card as well. Every painter works in the units
 * of Sheet's page and has to begin with Sky, which covers the whole page; each later call lies on
 * top of the earlier ones. The painters share no state, and those that scatter things make their
 * own Dice.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Magazine;

/// <summary>Other places that she can be photographed in. They lie behind her and are as soft as a lens makes them.</summary>
static class Scenes
{
    const float Width = Sheet.Width, Height = Sheet.Height;

    /// <summary>
    /// The place in this list makes the file number, from Rainbow as 1 to Show as 6. A scene put in
    /// between renumbers those behind it.
    /// </summary>
    static readonly Action<SKCanvas>[] all = [Rainbow, Beach, Night, Meadow, Hearts, Show];

    [Makes("cover/scenes")]
    static void Make(Output to)
    {
        for (var i = 0; i < all.Length; i++)
        {
            to.Png($"Pic/_{i + 1}", Sheet.Soft(Width, Height, all[i]));
            // The middle of it, with round corners.
            var card = Shape.Box(-58, -40, 116, 80, 12);
            // The lambda holds the loop variable itself, not its present value, so it has to run
            // before the loop goes on.
            to.Png($"icon/_{i + 1}", Picture.Centred(140, 110, canvas =>
            {
                canvas.Shadow(card.Grow(2), 3, 3, 0.3f);
                canvas.Fill(card.Grow(3), Palette.White);
                canvas.Inside(card, () =>
                {
                    // The page's whole width fits the card: 116 / 410 is about 0.28. The point
                    // (205, 270) comes to the card's middle, and of the height 80 / 0.28 units
                    // remain, roughly from 129 to 411.
                    canvas.Scale(116 / Width);
                    canvas.Translate(-Width / 2, -270);
                    all[i](canvas);
                });
            }));
        }
    }

    static void Sky(SKCanvas canvas, params ReadOnlySpan<SKColor> downwards) => canvas.Fill(Shape.Box(0, 0, Width, Height), downwards);

    /// <summary>
    /// The cloud is built around 0, 0, 112 units wide, and scaled before it is moved, so that x and
    /// y stay page units. A size of 1.5 makes it 168 wide.
    /// </summary>
    static void Cloud(SKCanvas canvas, float x, float y, float size, float cover = 0.9f) =>
        canvas.Fill(Shape.Circle(-34, 4, 22).Join(Shape.Circle(-4, -10, 32)).Join(Shape.Circle(32, 2, 24)).Join(Shape.Box(-56, 4, 112, 24, 12)).Scale(size).Move(x, y), Palette.White.Fade(cover), 3);

    static void Rainbow(SKCanvas canvas)
    {
        Sky(canvas, new(0xFF6FC3F7), new(0xFFA9DEFB), new(0xFFE6F6FF));
        SKColor[] colours = [Palette.Red, Palette.Gold, Palette.Sun, Palette.Green, Palette.Sky, Palette.Violet];
        for (var i = 0; i < colours.Length; i++) canvas.Line(Shape.Circle(Width / 2, 330, 236 - 17 * i), colours[i].Lighter(0.25f).Fade(0.85f), 18, 2);
        Cloud(canvas, 40, 380, 1.5f);
        Cloud(canvas, 370, 372, 1.6f);
        Cloud(canvas, 330, 130, 0.7f, 0.75f);
        Cloud(canvas, 70, 170, 0.8f, 0.75f);
        Cloud(canvas, 200, 470, 2.4f);
    }

    static void Beach(SKCanvas canvas)
    {
        Sky(canvas, new(0xFFFF9E8A), new(0xFFFFC48C), new(0xFFFFE6B0), new(0xFFFFE6B0));
        canvas.Fill(Shape.Circle(120, 250, 110), Palette.WarmWhite.Fade(0.6f), 30);
        canvas.Fill(Shape.Circle(120, 250, 46), Palette.WarmWhite, 3);
        // The water comes after the sun's glow, which reaches down to 360, and cuts it off at the
        // horizon at 300.
        canvas.Fill(Shape.Box(-10, 300, Width + 20, 120), new SKColor(0xFF55C8D8), new SKColor(0xFF2FA9C6));
        // Each strip starts 6 further left and is 12 wider, so all stay centred on 120, below the
        // sun.
        for (var wave = 0; wave < 6; wave++) canvas.Fill(Shape.Box(120 - 60 - wave * 6, 308 + wave * 15, 120 + wave * 12, 4, 2), Palette.WarmWhite.Fade(0.75f - 0.08f * wave), 1.5f);
        // The sand has to cover the water's lower edge at 420. Its own edge dips to nearly that,
        // about 419.9 near x = 320, so there is no room to lower it.
        canvas.Fill(Shape.Path("M-10 404 Q120 380 230 408 T430 398 L430 530 L-10 530 Z"), new SKColor(0xFFFCE3B4), new SKColor(0xFFF0C98A));
        canvas.Line(Shape.Path("M366 440 Q340 280 372 150"), new SKColor(0xFF9A6A48), 15, 2);
        // A leaf bows upwards while it points right. Those turned beyond -90 point left and would
        // bow downwards, so they are mirrored first.
        foreach (var turned in (ReadOnlySpan<float>)[-200, -165, -128, -85, -40, 0, 22])
            canvas.Fill(Shape.Path("M0 0 C40 -34 104 -26 132 26 C92 6 44 6 0 0 Z").Scale(1, turned < -90 ? -1 : 1).Turn(turned).Move(372, 152), new SKColor(0xFF3FA66B), 2);
    }

    static void Night(SKCanvas canvas)
    {
        Sky(canvas, new(0xFF2E2470), new(0xFF5B3FA8), new(0xFFA05FC0), new(0xFFF09AB8));
        var dice = new Dice("cover/night");
        for (var star = 0; star < 70; star++)
        {
            var (x, y, size) = (dice.Between(0, Width), dice.Between(0, 360), dice.Between(1.5f, 6));
            canvas.Fill(Shape.Circle(x, y, size * 1.6f), Palette.WarmWhite.Fade(0.3f), 3);
            canvas.Fill(Shape.Star(x, y, size), Palette.WarmWhite, 0.6f);
        }
        canvas.Fill(Shape.Circle(332, 110, 62), Palette.Sun.Lighter(0.5f).Fade(0.5f), 22);
        canvas.Fill(Shape.Circle(332, 110, 42).Cut(Shape.Circle(350, 98, 36)), Palette.Sun.Lighter(0.45f), 1.5f);
        canvas.Fill(Shape.Path("M-10 430 Q80 380 170 428 T350 420 T430 410 L430 530 L-10 530 Z"), new SKColor(0xFF6A3F9C), new SKColor(0xFF42286F));
    }

    static void Meadow(SKCanvas canvas)
    {
        Sky(canvas, new(0xFF8FD8F8), new(0xFFD6F3F8), new(0xFFD6F3F8));
        Cloud(canvas, 90, 110, 1);
        Cloud(canvas, 330, 160, 0.8f);
        canvas.Fill(Shape.Path("M-10 300 Q110 220 230 290 T430 270 L430 530 L-10 530 Z"), new SKColor(0xFFA4DC7C), new SKColor(0xFF7CC65C));
        canvas.Fill(Shape.Path("M-10 370 Q150 310 290 366 T430 350 L430 530 L-10 530 Z"), new SKColor(0xFF86D062), new SKColor(0xFF58AE48));
        var dice = new Dice("cover/meadow");
        SKColor[] colours = [Palette.Pink, Palette.White, Palette.Sun, Palette.Violet.Lighter(0.2f)];
        for (var flower = 0; flower < 56; flower++)
        {
            // Flowers go down the page in order, from 350 to about 497, and grow from 4 to about
            // 17, so that near ones are bigger and lie over far ones. Only x is left to the dice.
            var y = 350 + 150 * flower / 56f;
            var size = 4 + (y - 350) * 0.09f;
            var (x, colour) = (dice.Between(0, Width), colours[flower % 4]);
            for (var petal = 0; petal < 5; petal++) canvas.Fill(Shape.Oval(0, -size * 0.6f, size * 0.4f, size * 0.5f).Turn(petal * 72).Move(x, y), colour, 1);
            canvas.Fill(Shape.Circle(x, y, size * 0.3f), Palette.Gold, 0.6f);
        }
    }

    static void Hearts(SKCanvas canvas)
    {
        Sky(canvas, new(0xFFFFB3CB), new(0xFFFF8DB2), new(0xFFF76A9C));
        canvas.Fill(Shape.Circle(Width / 2, 230, 190), Palette.WarmWhite.Fade(0.5f), 50);
        var dice = new Dice("cover/heart wall");
        for (var heart = 0; heart < 34; heart++)
            canvas.Fill(Shape.Heart(0, 0, dice.Between(24, 96)).Turn(dice.Between(-20, 20)).Move(dice.Between(0, Width), dice.Between(0, Height)), Palette.White.Fade(dice.Between(0.14f, 0.4f)), dice.Between(2, 6));
    }

    /// <summary>Behind her the stands and the lamps of a great evening.</summary>
    static void Show(SKCanvas canvas)
    {
        Sky(canvas, new(0xFF2A1258), new(0xFF5A2BAE), new(0xFF8E3FC4), new(0xFF4E2392));
        // The outer beams lean 16 degrees and the inner ones 6, with opposite signs left and
        // right. At their full length of 560 they all end near the page's middle: 60 + 154 = 214,
        // 150 + 59 = 209.
        foreach (var (x, lean, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(60, 16, Palette.Pink), (150, 6, Palette.Sky), (260, -6, Palette.Violet), (350, -16, Palette.Pink)])
        {
            canvas.Fill(Shape.Path("M-7 0 L7 0 L92 560 L-92 560 Z").Turn(-lean).Move(x, -6), colour.Lighter(0.5f).Fade(0.5f), colour.Lighter(0.3f).Fade(0));
            canvas.Fill(Shape.Circle(x, 4, 15), Palette.WarmWhite, 4);
        }
        var dice = new Dice("cover/show");
        for (var lamp = 0; lamp < 60; lamp++)
        {
            // A lamp is at most 10 in radius, so the lowest reaches 460 + 10 = 470, just where the
            // floor begins.
            var (x, y) = (dice.Between(0, Width), dice.Between(290, 460));
            canvas.Fill(Shape.Circle(x, y, dice.Between(3, 10)), dice.Of(Palette.Sun, Palette.Pink, Palette.Sky, Palette.WarmWhite).Lighter(0.3f).Fade(dice.Between(0.3f, 0.8f)), 1.5f);
        }
        canvas.Fill(Shape.Box(-10, 470, Width + 20, 60), new SKColor(0xFF7A45C8), new SKColor(0xFF4A2590));
    }
}
