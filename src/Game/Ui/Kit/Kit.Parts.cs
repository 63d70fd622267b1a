using System.Globalization;

namespace Game;

public static partial class Kit
{
    /// <summary>A speech bubble. Its tail points down to the left or to the right, or up, or there is none.</summary>
    public static SceneObject Bubble(string text, float width = 300, float height = 100, string tail = "left", float size = 26) =>
        Picture(tail == "" ? "UI/bubble" : $"UI/bubble_{tail}", width, height, tail == "" ? 16 : 36).Add(Lines(text, size, width - 50, height - 24));

    /// <summary>Some flags are white, and so is what they lie on: a thin edge sets them off.</summary>
    public static SceneObject Flag(float width, out Image flag) =>
        Picture("UI/white", width + 3, width * 2 / 3 + 3, more: edge => edge.Color = Color.Hex("#D9CCF6")).Add(Picture("Flags/us", width, width * 2 / 3).Is(out flag));

    /// <summary>A bar that shows how far something has come, from 0 to 1. It is moved on at its ProgressBar.</summary>
    public static SceneObject Bar(float width, Hue hue = Hue.Pink, float value = 0) => Picture("UI/bar_track", width, 32, 16).With<ProgressBar>(bar =>
    {
        bar.Object.Add(Picture($"UI/bar_fill_{Low(hue)}").Is(out bar.Bar));
        bar.Margin = 3;
        bar.Value = value;
    });

    /// <summary>Small underlined words that lead on, for whoever looks for them.</summary>
    public static SceneObject Link(string text, VimoUIButtonIDProperty key)
    {
        var words = Words(text, 22, 250, 34, words => words.Color = SoftInk);
        var line = new SceneObject("Line").With<Image>(image => (image.Color, image.Touchable, image.Rectangle.Size) = (SoftInk.WithAlpha(0.6f), false, new(0, 1.5f)))
            .With<TextUnderLine>(line => line.originText = words.Get<Text>()!).At(0, -15);
        var link = new SceneObject(key.Key ?? text, words, line).With<Image>(touch => (touch.Alpha, touch.Rectangle.Size) = (0, new(270, 44)));
        return link.Pressable(key);
    }

    /// <summary>A field for what she types. The hint shows as long as it is empty. Two quick taps are one, or the second would keep the name that
    /// is offered, and hers would be written behind it.</summary>
    public static SceneObject Field(string hint, float width = 320, int mostLetters = 12)
    {
        SceneObject Line(string text, float alpha) => Words(text, 30, width - 44, 50, words =>
        {
            words.Align = new(0, 0.5f);
            words.Alpha = alpha;
            words.LeastSize = 0;
        });
        return Picture("UI/field", width, 62, more: image => image.Touchable = true).With<Flips>().With<InputField>(field =>
        {
            field.Object.Add(Line(hint, 0.4f).Is(out field.Hint), Line("", 1).Is(out field.Label));
            field.MostLetters = mostLetters;
        });
    }

    /// <summary>A picture and a number that show how much she has of something. The number is the only Text in it.</summary>
    public static SceneObject Purse(string picture, string number, float width = 220) =>
        Picture("UI/panel_dark", width, 56, 16).Add(Icon(picture, 62).At(30 - width / 2, 0),
            Words(number, 30, width - 90, 44, words => words.Color = Color.White).At(24, 0));

    /// <summary>A large number with the sign that her language puts between thousands.</summary>
    public static string Amount(long number) => InHerSigns(number.ToString("N0", CultureInfo.InvariantCulture));

    /// <summary>A judge's mark, with the sign that her language puts before tenths.</summary>
    public static string Mark(float mark, int places = 2) => InHerSigns(mark.ToString($"F{places}", CultureInfo.InvariantCulture));

    /// <summary>Puts her language's signs for thousands and tenths into a number that is written the English way.</summary>
    static string InHerSigns(string number)
    {
        var like = GameLocalization.Get("txt_number") is ['1', ..] known ? known : "1,234.5";
        return string.Concat(number.Select(sign => sign switch { ',' => like[1], '.' => like[^2], _ => sign }));
    }

    /// <summary>A row of stars: those that are won, and those still to be won.</summary>
    public static SceneObject Stars(int won, int of = 3, float size = 84)
    {
        var row = new SceneObject("Stars");
        for (var i = 0; i < of; i++)
            // The middle ones stand a little higher.
            row.Add(Icon(i < won ? "UI/star" : "UI/star_empty", size).At((i - (of - 1) / 2f) * size * 1.15f, (of - 1 - MathF.Abs(2 * i - of + 1)) * size * 0.12f));
        return row;
    }
}
