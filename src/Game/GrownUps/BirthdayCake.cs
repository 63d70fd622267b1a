/*
 * Keeps as many candles on a cake as the number it is given. The age wheel sets Years whenever it
 * moves; the setter lights or blows out candles one by one until the count fits, then rewrites the
 * number and slides all candles to new places. Those places follow from the list's order and final
 * count, so the list must match what stands on the cake.
 */
using System.Globalization;

namespace Game;

/// <summary>A candle for each year.</summary>
public sealed class BirthdayCake : Component
{
    const int InARow = 14;

    /// <summary>Of the cake's top: how wide the candles stand, how high their feet are, and how far a row stands behind the one before it.</summary>
    const float Room = 94, Top = 58, Behind = 9;

    /// <summary>
    /// The flame starts at 0.18, before its candle is fully grown at 0.3.
    /// </summary>
    const float Pops = 0.3f, Burns = 0.18f;

    readonly List<SceneObject> candles = [];
    public Text number = null!;
    public SceneObject home = null!;

    public static SceneObject Build() => Kit.Picture("UI/cake").Bounces().With<BirthdayCake>(cake => cake.Object.Add(
        new SceneObject("Candles").With<Rectangle>().Is(out cake.home),
        Kit.Label("", Hue.Pink, 54, 120, 64).At(0, -42).Is(out cake.number)));

    public int Years
    {
        get => candles.Count;
        // Needs zero or more: below that, Blow would reach into an empty list.
        set
        {
            if (value == Years) return;
            while (candles.Count > value) Blow();
            while (candles.Count < value) Light();
            number.Content = value == 0 ? "" : value > 80 ? "80+" : value.ToString(CultureInfo.InvariantCulture);
            for (var i = 0; i < candles.Count; i++) candles[i].MoveTo(PlaceOf(i), 0.15f).With(Ease.OutSine).InRealTime();
        }
    }

    Vector3 PlaceOf(int candle)
    {
        var (row, column) = (candle / InARow, candle % InARow);
        var inThisRow = Math.Min(InARow, candles.Count - row * InARow);
        // Up to seven candles stand 15 apart; a full row of 14 squeezes to 94 / 13, about 7.2.
        // With 16 candles the second row holds two, at -7.5 and 7.5, height 67.
        var apart = Math.Min(15, Room / Math.Max(inThisRow - 1, 1));
        return new((column - (inThisRow - 1) / 2f) * apart, Top + row * Behind, 0);
    }

    /// <summary>Later candles stand in the rows behind, so they lie below the others.</summary>
    void Light()
    {
        var flame = Kit.Picture("UI/flame").At(0, 30);
        var candle = new SceneObject("Candle").With<Rectangle>().Add(Kit.Picture("UI/candle"), flame);
        candles.Add(candle);
        home.Add(candle);
        candle.SiblingIndex = 0;
        // PlaceOf counts this candle too, so it must already be in the list.
        candle.LocalPosition = PlaceOf(candles.Count - 1);
        candle.GrowFrom(0, Pops).With(Ease.OutBack).InRealTime();
        flame.LocalScale = Vector3.Zero;
        flame.ScaleTo(1, 0.2f).After(Burns).With(Ease.OutBack).InRealTime()
            .Then(() => flame.ScaleTo(new Vector3(0.88f, 1.12f, 1), 0.23f + 0.05f * (candles.Count % 4)).With(Ease.InOutSine).InRealTime().BackAndForth());
    }

    void Blow()
    {
        candles[^1].Destroy();
        candles.RemoveAt(candles.Count - 1);
    }
}
