/*
 * Measures and draws the studio's finished sound so that it can be judged by eye. Scores only
 * prints what Critic finds in the written notes, while Tunes and Effects decode the .ogg files
 * with Tools.Heard, gather a row of numbers and a spectrum picture for each, let Page lay the
 * pictures out on one sheet, and print the rows last. Tunes sets each recording against its score;
 * Effects sets each sound against the tune "map", by its notes in MainNote and by its recording in
 * SheetEar. At turns beats into samples wherever score and wave must meet.
 */
using System.Text;
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Sound;

/// <summary>Pictures and numbers for those who can't listen: notes, frequencies, loudness.</summary>
static class Sheet
{
    /// <summary>Tells the wrong notes of all scores, within a second and before anybody plays them.</summary>
    [Makes("sheets/scores", Round = 1)]
    static void Scores(Output to)
    {
        foreach (var name in Music.Names)
            foreach (var fault in Critic.Read(Music.Read(name))) Console.WriteLine($"{name}: {fault}");
    }

    [Makes("sheets/music", Round = 1)]
    static void Tunes(Output to)
    {
        var print = new StringBuilder();
        var pictures = new List<(string Name, SKBitmap Picture)>();
        print.AppendLine("tune              s   LUFS   peak  tune heard  seam   loudness and tune heard by section");
        foreach (var name in Music.Names)
        {
            var score = Music.Read(name);
            var wave = Tools.Heard(File.ReadAllBytes(Path.Combine(Output.Content, "Sounds", "bgm", name + ".ogg")));
            // Counts, for each part of the score, the notes of the tune it may have covered. Heard
            // fills it section by section, so it is complete only once course has been built.
            var drowned = new Dictionary<string, int>();
            var course = score.Form.Select((part, i) =>
            {
                // A section lasts until the next one begins, and the last until the score ends.
                double from = part.Beat, till = i + 1 < score.Form.Count ? score.Form[i + 1].Beat : score.Beats;
                var cut = wave.Cut(At(score, from, wave), Math.Min(At(score, till, wave), wave.Length) - At(score, from, wave));
                return $"{part.Section} {Loudness.Whole(cut):0.0} {Heard(score, wave, from, till, drowned):P0}";
            }).ToList();
            // The figure for the whole piece gets a dictionary of its own; with drowned, each
            // masked note would be counted a second time.
            print.AppendLine($"{name,-14} {wave.Seconds,5:0.0} {Loudness.Whole(wave),6:0.0} {Loudness.TruePeak(wave),6:0.0} {Heard(score, wave, 0, score.Beats, []),9:P0} {Seam(wave),8:0.00}   {string.Join("  ", course)}");
            print.AppendLine($"    octaves from 125 Hz to 8 kHz {Octaves(wave)}");
            print.AppendLine("    drowned by " + string.Join("  ", drowned.OrderByDescending(who => who.Value).Select(who => $"{who.Key} {who.Value}")));
            foreach (var fault in Critic.Read(score)) print.AppendLine("    " + fault);
            pictures.Add((name, Draw(wave, score, 1800, 460)));
        }
        Page("music", 1, pictures);
        Console.Write(print);
    }

    [Makes("sheets/effects", Round = 1)]
    static void Effects(Output to)
    {
        var print = new StringBuilder();
        var pictures = new List<(string Name, SKBitmap Picture)>();
        var town = Music.Read("map");
        var ear = new SheetEar(Tools.Heard(File.ReadAllBytes(Path.Combine(Output.Content, "Sounds", "bgm", "map.ogg"))));
        print.AppendLine("effect                                         s   LUFS   peak  silent  full after  felt over the town  main note  rubs   octaves from 125 Hz to 8 kHz");
        // The empty name stands for the Sounds folder itself. GetFiles doesn't look into
        // subfolders, so the tunes in bgm stay out of this list.
        foreach (var folder in new[] { "", "sound_effect", "unevenbar", "voice" })
        {
            var files = Directory.GetFiles(Path.Combine(Output.Content, "Sounds", folder), "*.ogg").Order(StringComparer.Ordinal).ToList();
            foreach (var file in files)
            {
                var wave = Tools.Heard(File.ReadAllBytes(file));
                var (silent, full) = Attack(wave);
                var (note, rubs) = MainNote(wave, town);
                print.AppendLine($"{Path.GetFileNameWithoutExtension(file),-42} {wave.Seconds,5:0.00} {Loudness.Sounding(wave),6:0.0} {Loudness.TruePeak(wave),6:0.0} {silent,4:0} ms {full,8:0} ms {ear.Felt(wave),12:0.0} {note,16} {rubs,5:P0}   {Octaves(wave)}");
                pictures.Add(($"{Path.GetFileNameWithoutExtension(file)}  {wave.Seconds:0.0} s", Draw(wave, null, 300, 150)));
            }
        }
        Page("effects", 6, pictures);
        Console.Write(print);
    }

    /// <summary>Milliseconds until it begins, and until it is nearly as loud as it gets: a finger waits for neither.</summary>
    static (double Silent, double Full) Attack(Wave wave)
    {
        // A window is 5 ms, which is why an index times 5.0 gives milliseconds below. A wave must
        // fill at least one window, as Max throws on an empty course.
        const int window = Wave.Rate / 200;
        var course = Enumerable.Range(0, wave.Length / window).Select(i => wave.Cut(i * window, window).Sides.Sum(side => side.Sum(s => (double)s * s))).ToArray();
        var top = course.Max();
        // The limits are shares of the loudest window's power: 1e-4 is 40 dB below it, 0.5 is 3 dB
        // below. If window 3 is the first above the lower limit, Silent is 15.
        return (5.0 * Array.FindIndex(course, power => power > top * 1e-4), 5.0 * Array.FindIndex(course, power => power > top * 0.5));
    }

    /// <summary>The strongest pitch, when there is one, and how much of the time the town's tune has a note a semitone beside it.</summary>
    static (string Note, double Rubs) MainNote(Wave wave, Score town)
    {
        const int size = 16384;
        double[] re = new double[size], im = new double[size];
        // Only the first 16384 samples count, about 0.37 s at 44100 a second; a shorter sound
        // leaves zeros behind it.
        for (var i = 0; i < Math.Min(size, wave.Length); i++) re[i] = wave.Left[i] + wave.Right[i];
        new Fourier(size).Forward(re, im);
        var power = Enumerable.Range(0, size / 2).Select(k => re[k] * re[k] + im[k] * im[k]).ToArray();
        // Bins are about 2.7 Hz apart, so this looks from about 160 Hz to 6.6 kHz. Starting at 60
        // also keeps the slice of 13 bins round the top inside the array.
        var top = Enumerable.Range(60, 2400).MaxBy(k => power[k]);
        // Noise has no pitch: its strongest line hardly stands out.
        if (power[(top - 6)..(top + 7)].Sum() < power.Sum() * 0.2) return ("-", 0);
        // Counts in semitones with 69 at 440 Hz. Bin 163 is 438.7 Hz, which gives 68.95: pitch 69,
        // written as A4 and -5 ct.
        var exact = 69 + 12 * Math.Log2(top * (double)Wave.Rate / size / 440);
        var pitch = (int)Math.Round(exact);
        // Holds eighths of a beat, so that notes sounding together are counted once. A note at
        // beat 1.5 that lasts half a beat adds 12 to 15.
        var beats = new HashSet<int>();
        // The remainder 1 or 11 is a semitone above or below in any octave. Adding 120 keeps it
        // from going negative: 68 against 69 gives 119, and so 11.
        foreach (var note in town.Parts.Where(part => Player.Called(part.Key).Key == 0).SelectMany(part => part.Value).Where(note => (note.Pitch - pitch + 120) % 12 is 1 or 11))
            for (var at = (int)(note.Beat * 8); at < (note.Beat + note.Length) * 8; at++) beats.Add(at);
        return ($"{"C C#D EbE F F#G AbA BbB ".Substring(pitch % 12 * 2, 2).Trim()}{pitch / 12 - 1}{(exact - pitch) * 100,4:+0;-0} ct", beats.Count / (town.Beats * 8));
    }

    /// <summary>
    /// Tempo is in beats a minute: beat 4 at 120 is 2 s, or 88200 samples at 44100 a second. The
    /// clamp keeps cuts within the wave when the score runs longer than the recording.
    /// </summary>
    static int At(Score score, double beat, Wave wave) => Math.Clamp((int)(beat * 60 / score.Tempo * Wave.Rate), 0, wave.Length);

    static string Octaves(Wave wave)
    {
        var all = wave.Left.Sum(s => (double)s * s);
        return string.Join(" ", Enumerable.Range(0, 7).Select(octave =>
        {
            var band = new Wave(wave.Length).Add(wave).Through(Filter.Band(125 * Math.Pow(2, octave), 1.41));
            // Decibels against the power of the whole left side: a band with half of it shows -3.
            // The 1e-9 keeps the logarithm finite and sets the floor at -90.
            return $"{10 * Math.Log10(band.Left.Sum(s => (double)s * s) / all + 1e-9),4:0}";
        }));
    }

    /// <summary>For how many notes of the tune its pitch is the strongest within a fifth: what is masked can't be sung.</summary>
    static double Heard(Score score, Wave wave, double fromBeat, double tillBeat, Dictionary<string, int> drowned)
    {
        const int size = 16384;
        var fourier = new Fourier(size);
        // A note belongs to the section in which it begins, even if it sounds on into the next. A
        // stretch without any notes of the tune counts as fully heard.
        return score.Tune.Where(tune => tune.Note.Beat >= fromBeat && tune.Note.Beat < tillBeat).Select(tune =>
        {
            // Skips 1500 samples, about 34 ms, so that the onset isn't measured. The length stays
            // between 4500 and 12000 samples and thus fits the transform, whose remainder stays
            // zero.
            var from = At(score, tune.Note.Beat, wave) + 1500;
            var length = Math.Clamp((int)(tune.Note.Length * 60 / score.Tempo * Wave.Rate) - 1000, 4500, 12000);
            double[] re = new double[size], im = new double[size];
            for (var i = 0; i < length; i++)
            {
                // Wraps round to the beginning, so a note near the end is read on as if the piece
                // were looping.
                var at = (from + i) % wave.Length;
                re[i] = (wave.Left[at] + wave.Right[at]) * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / length));
            }
            fourier.Forward(re, im);
            double Strength(int pitch)
            {
                var bin = 440 * Math.Pow(2, (pitch - 69) / 12.0) * size / Wave.Rate;
                // Takes the strongest of four bins round the pitch, which forgives slight
                // mistuning. A4 falls at 163.5, so bins 162 to 165 are tried.
                return Enumerable.Range((int)Math.Floor(bin) - 1, 4).Max(k => re[k] * re[k] + im[k] * im[k]);
            }
            // The semitones on either side are left out: the shortest window spreads a line about
            // 7 bins each way, and at A4 the next semitone is only about 10 bins off.
            var loudest = Enumerable.Range(tune.Note.Pitch - 7, 15).Where(pitch => Math.Abs(pitch - tune.Note.Pitch) != 1).MaxBy(Strength);
            if (Strength(loudest) <= Strength(tune.Note.Pitch) * 1.1) return 1.0;
            // Blames each part with a note near the start of the tune's note whose own pitch,
            // octave or twelfth is the loudest one. If 67 is loudest, a bass at 48 counts through
            // its third harmonic, 19 semitones up. One note may be held against several parts.
            foreach (var (who, notes) in score.Parts)
                if (notes.Any(note => (loudest - note.Pitch) is 0 or 12 or 19 && note.Beat <= tune.Note.Beat + 0.3 && note.Beat + note.Length > tune.Note.Beat - 0.3))
                    drowned[who] = drowned.GetValueOrDefault(who) + 1;
            return 0;
        }).DefaultIfEmpty(1).Average();
    }

    /// <summary>Treble where end and start meet, against its surroundings: a click would stand far above 1.</summary>
    static double Seam(Wave wave)
    {
        // Turning by half brings the joint of end and start to the middle, where the filter runs
        // across it as it would in a loop.
        var joined = wave.Turned(wave.Length / 2).Through(Filter.LowCut(6000));
        double Power(int from, int length) => joined.Cut(from, length).Left.Average(s => (double)s * s);
        var middle = wave.Length - wave.Length / 2;
        // Compares 1 ms round the joint with 0.2 s round it. The tiny addend avoids dividing by
        // zero where there is no treble.
        return Power(middle - 22, 44) / (Power(middle - 4410, 8820) + 1e-12);
    }

    static void Page(string sheet, int columns, List<(string Name, SKBitmap Picture)> pictures)
    {
        const int gap = 6, line = 20;
        // The first picture sets the size of every cell, so the list mustn't be empty and its
        // pictures should be equally large.
        int width = pictures[0].Picture.Width + gap, height = pictures[0].Picture.Height + line + gap;
        using var font = Font.Latin.Open();
        // Rows are rounded up: 13 pictures in 6 columns need 3.
        using var page = new SKBitmap(columns * width, (pictures.Count + columns - 1) / columns * height);
        using var canvas = new SKCanvas(page);
        canvas.Clear(new SKColor(0xFFFFE9DC));
        for (var i = 0; i < pictures.Count; i++)
        {
            int x = i % columns * width, y = i / columns * height;
            canvas.DrawBitmap(pictures[i].Picture, x, y + line, new SKSamplingOptions());
            var name = Shape.Text(pictures[i].Name, font, 15);
            canvas.Fill(name.Move(x + name.TightBounds.Width / 2 + gap, y + line / 2), Palette.Ink);
            // Page uses the pictures up; callers mustn't touch them afterwards.
            pictures[i].Picture.Dispose();
        }
        Output.Sheet(sheet, page);
    }

    /// <summary>Time from left to right, pitch from low to high; of a piece also the tune (a line above each note) and the sections.</summary>
    static SKBitmap Draw(Wave wave, Score? score, int width, int height)
    {
        // An effect gets a short window, about 23 ms, to show when things happen; a piece gets one
        // four times as long, to tell low notes apart.
        var size = score == null ? 1024 : 4096;
        var picture = new SKBitmap(width, height);
        var fourier = new Fourier(size);
        double low = score == null ? 80 : 55, high = score == null ? 16000 : 4200;
        double[] re = new double[size], im = new double[size];
        var top = 0.0;
        var levels = new double[width, height];
        for (var x = 0; x < width; x++)
        {
            // The transform leaves its result in both arrays. The loop below overwrites re
            // completely, but im must be emptied for each column.
            Array.Clear(im);
            for (var i = 0; i < size; i++)
            {
                // Centres the window on the column's moment. The product needs a long: column 1799
                // of a three-minute wave exceeds the range of an int.
                var at = (int)((long)x * wave.Length / width) + i - size / 2;
                re[i] = at < 0 || at >= wave.Length ? 0 : (wave.Left[at] + wave.Right[at]) * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / size));
            }
            fourier.Forward(re, im);
            for (var y = 0; y < height; y++)
            {
                // Each octave gets the same height, with high at the top. Both values of high stay
                // well below half the sample rate, so k + 1 is a valid bin.
                var bin = low * Math.Pow(high / low, 1 - (double)y / height) * size / Wave.Rate;
                var k = (int)bin;
                double a = re[k] * re[k] + im[k] * im[k], b = re[k + 1] * re[k + 1] + im[k + 1] * im[k + 1];
                top = Math.Max(top, levels[x, y] = a + (b - a) * (bin - k));
            }
        }
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
            {
                // Shows 65 dB below the loudest point of this picture: the top is 1, 32.5 dB less
                // is 0.5. Brightness therefore can't be compared between pictures.
                var bright = Math.Clamp(1 + 10 * Math.Log10(levels[x, y] / top + 1e-12) / 65, 0, 1);
                // Runs from dark blue through red to yellow, as red rises sooner than green.
                picture.SetPixel(x, y, new SKColor((byte)(255 * Math.Pow(bright, 1.3)), (byte)(235 * Math.Pow(bright, 2.2)), (byte)(70 + 110 * bright * (1 - bright) * 2)));
            }
        if (score != null)
        {
            using var canvas = new SKCanvas(picture);
            using var paint = new SKPaint { Color = SKColors.Cyan, StrokeWidth = 2 };
            // The inverse of the row formula above; both must change together, or the lines leave
            // their notes.
            float Y(double hertz) => (float)(height * (1 - Math.Log(hertz / low) / Math.Log(high / low)));
            foreach (var (_, note) in score.Tune)
            {
                var y = Y(440 * Math.Pow(2, (note.Pitch - 69) / 12.0)) - 5;
                // Draws nine tenths of the length so that repeated notes stay apart. Beats are
                // spread over the full width, which matches the spectrum only if the wave lasts as
                // long as the score.
                canvas.DrawLine((float)(note.Beat / score.Beats * width), y, (float)((note.Beat + note.Length * 0.9) / score.Beats * width), y, paint);
            }
            paint.Color = SKColors.White.WithAlpha(150);
            foreach (var (_, beat) in score.Form) canvas.DrawLine((float)(beat / score.Beats * width), 0, (float)(beat / score.Beats * width), height, paint);
        }
        return picture;
    }
}
