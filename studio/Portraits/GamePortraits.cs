using SkiaSharp;
using Studio.Brush;

namespace Studio.Portraits;

/// <summary>The heads of everybody in the game who is drawn and not modelled.</summary>
static class GamePortraits
{
    static readonly SKColor[] backs = [Palette.Sky, Palette.Pink, Palette.Sun, Palette.Green, Palette.Violet, Palette.Teal, Palette.Coral];

    [Makes("portraits")]
    static void Make(Output to)
    {
        for (var i = 0; i < Cast.Rivals.Length; i++)
        {
            using var head = Round(Cast.Rivals[i], backs[i * 3 % backs.Length]);
            to.Png($"50head/role_{i + 1}", head);
        }
        foreach (var (name, person) in Cast.Speakers)
        {
            using var bust = Bust(person);
            to.Png(name, bust);
        }
    }

    /// <summary>For lists: within a circle that a frame can be laid on.</summary>
    static SKBitmap Round(Person person, SKColor colour) => Picture.Draw(94, 94, canvas =>
    {
        var circle = Shape.Circle(47, 47, 46.5f);
        canvas.Fill(Shape.Box(0, 0, 94, 94), colour.Lighter(0.74f), colour.Lighter(0.42f));
        canvas.Save();
        var high = person.Rear is Rear.Bun or Rear.Puffs or Rear.TwoBuns;
        canvas.Translate(47, high ? 51 : 47);
        canvas.Scale(high ? 0.42f : 0.45f);
        Head.Draw(canvas, person);
        canvas.Restore();
        // Cut out once at the end: many things drawn within a round border would each leave their steps on it.
        using var cut = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstIn };
        canvas.SaveLayer(cut);
        canvas.Fill(circle, Palette.White);
        canvas.Restore();
    });

    /// <summary>For whoever speaks: cut out, with a white line round the whole.</summary>
    static SKBitmap Bust(Person person) => Picture.Draw(320, 320, canvas =>
    {
        canvas.Translate(160, 158);
        canvas.Sticker(() => canvas.Inside(Shape.Path("M-160 -160 H160 V100 C120 118 60 126 0 126 C-60 126 -120 118 -160 100 Z"), () => Head.Draw(canvas, person)), 4.5f);
    }, trim: true);

    /// <summary>Everybody together, as large as they are ever shown, to be judged.</summary>
    [Makes("sheets/portraits", Round = 9)]
    static void MakeSheets(Output to)
    {
        Kit.Sheets.Write("portraits", "50head/", "Ava", "Mary", "Judi", "Cate", "judge", "Story");
        Large("portraits_speakers", [.. Cast.Speakers.Values]);
        Large("portraits_rivals", Cast.Rivals);
    }

    static void Large(string name, Person[] people)
    {
        const int across = 8, cell = 230;
        using var sheet = new SKBitmap(across * cell, (people.Length + across - 1) / across * cell);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(Palette.DeepCream);
        for (var i = 0; i < people.Length; i++)
        {
            canvas.Save();
            canvas.Translate(i % across * cell + cell / 2, i / across * cell + cell / 2 + 6);
            canvas.ClipRect(new(-cell / 2, -cell / 2, cell / 2, cell / 2 - 6));
            canvas.Scale(0.95f);
            Head.Draw(canvas, people[i]);
            canvas.Restore();
        }
        Output.Sheet(name, sheet);
    }
}
