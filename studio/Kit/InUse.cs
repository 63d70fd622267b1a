/*
 * Composes two sample screens of 1366 by 768 from pictures that are already in the content folder,
 * and gives each to Output.Sheet. Nearly everything goes through Piece, which loads a picture by
 * name and looks in slices.csv for borders that must not stretch. Thing calls Piece with the
 * margin added, while Plain and Label draw the text. The pictures and slices.csv must therefore be
 * written before either screen is drawn, and a renamed picture must be renamed here, too.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Kit;

/// <summary>Puts the pieces together as a screen would, from the finished files: shows at once when a border or a middle is wrong.</summary>
static class InUse
{
    [Makes("sheets/in_use", Round = 9)]
    static void Screen(Output to)
    {
        using var font = Font.Latin.Open();
        using var page = Picture.Draw(1366, 768, canvas =>
        {
            canvas.Fill(Shape.Box(0, 0, 1366, 768), new SKColor(0xFF8E6BD0), new SKColor(0xFFB48AD8));
            canvas.Piece("rays", 683, 330, 1500, 1500);

            canvas.Thing("panel_violet", 560, 400, 740, 620, 28);
            canvas.Piece("ribbon_pink_wide", 560, 100);
            canvas.Piece("round_close", 935, 105);
            Label(canvas, font, "Best gymnasts", 560, 100, 50, Palette.Pink);
            canvas.Piece("tab_track", 560, 200, 650, 60);
            canvas.Thing("tab_selected", 770, 201, 204, 50);
            Label(canvas, font, "World", 770, 198, 28, Palette.Pink);
            Plain(canvas, font, "My country", 560, 200, 26, Palette.SoftInk);
            Plain(canvas, font, "Friends", 350, 200, 26, Palette.SoftInk);
            for (var row = 0; row < 4; row++)
            {
                var y = 282 + row * 82;
                canvas.Thing(row == 2 ? "row_own" : "row", 560, y, row == 2 ? 680 : 640, 68);
                // Rows 0 to 2 show ico_top1 to ico_top3, the last one a plain badge. The two dots
                // lead out of the UI folder, which Piece puts before each name.
                canvas.Piece(row < 3 ? $"../ico_top{row + 1}" : "badge_red", 285, y);
                canvas.Piece("avatar_back_sky", 360, y, 48, 48);
                canvas.Piece("avatar_pink", 360, y, 66, 66);
                Plain(canvas, font, "Aiko", 450, y, 28, Palette.Ink);
                Plain(canvas, font, "15 240", 760, y, 28, Palette.Ink);
                canvas.Piece("star", 850, y, 52, 52);
            }
            // The size is that of the visible button. Thing adds the margin of 26 at each side, so
            // Piece draws 322 by 118 round the same middle; another margin here would change the
            // visible size.
            canvas.Thing("button_green", 730, 640, 270, 66, 26);
            Label(canvas, font, "Compete", 745, 640, 34, Palette.Green);
            canvas.Piece("sign_play", 640, 640);
            canvas.Thing("button_sky_small", 410, 640, 200, 50, 20);
            Label(canvas, font, "Later", 410, 640, 26, Palette.Sky);

            canvas.Thing("bubble_left", 1170, 90, 290, 90, 36);
            Plain(canvas, font, "Point your toes!", 1170, 90, 26, Palette.Ink);
            canvas.Thing("bar_track", 1170, 220, 290, 32);
            // Starts at 1103 - 75 = 1028, 3 units right of the track's start at 1170 - 145 = 1025.
            // To show another amount, change x together with the width, as x is the middle.
            canvas.Piece("bar_fill_pink", 1103, 220, 150, 26);
            canvas.Piece("bar_flash", 1172, 220);
            canvas.Piece("field", 1170, 280, 280, 56);
            Plain(canvas, font, "Mia", 1080, 280, 26, Palette.Ink);
            canvas.Piece("toggle_on", 1090, 350);
            canvas.Piece("toggle_off", 1220, 350);
            for (var i = 0; i < 3; i++)
            {
                canvas.Thing(i == 2 ? "cell_locked" : "cell", 1060 + i * 118, 450, 104, 104);
                canvas.Piece(new[] { "emblem_dress", "emblem_lipstick", "emblem_bottle" }[i], 1060 + i * 118, 450, 74, 74);
            }
            // Lies on the first cell, after the loop, so that it is painted over that cell and its
            // emblem.
            canvas.Thing("cell_selected", 1060, 450, 104, 104);
            canvas.Piece("lock_video", 1330, 490, 60, 56);
            canvas.Thing("button_pink_large", 1170, 600, 300, 92, 36);
            Label(canvas, font, "Dress up", 1170, 600, 48, Palette.Pink);
            canvas.Piece("hand_1", 1255, 620);
            canvas.Thing("panel_dark", 1170, 705, 300, 56);
            canvas.Piece("coin", 1050, 705, 60, 60);
            Plain(canvas, font, "1 280", 1150, 705, 30, Palette.White);
        });
        Output.Sheet("in_use", page);
    }

    /// <summary>Lists at the sizes of their cells, and the strip of moves.</summary>
    [Makes("sheets/in_use_lists", Round = 9)]
    static void Lists(Output to)
    {
        using var page = Picture.Draw(1366, 768, canvas =>
        {
            canvas.Fill(Shape.Box(0, 0, 1366, 768), new SKColor(0xFFBFE6FA), new SKColor(0xFFF7D3E4));

            canvas.Thing("panel_plain", 190, 384, 350, 740);
            canvas.Thing("panel_plain", 430, 384, 124, 740);
            string[] tabs = ["icon_eyebrows", "icon_coloreye_xz", "icon_eye", "icon_faceshapes", "icon_mouth", "icon_nose", "icon_skin"];
            for (var i = 0; i < tabs.Length; i++)
            {
                canvas.Piece(i == 1 ? "../Category/btn_focus" : "../Category/btn_normal", 430, 72 + i * 104);
                canvas.Piece("../Sprite/Category/" + tabs[i], 430, 72 + i * 104);
            }
            string[] choices = ["eye/eye_006", "eye/eye_003", "eyecolor/coloreye_001", "eyebrow/eyebrow_005", "face/face_001", "mouth/mouth_001", "nose/nose_001", "skin/skin_004"];
            for (var i = 0; i < choices.Length; i++) canvas.Piece("../Sprite/" + choices[i], 106 + i % 2 * 168, 110 + i / 2 * 170);
            canvas.Piece("badge_check", 150, 152);

            // Two columns, one row for each kind: i = 5 gives ico_stage_002 in the right column of
            // the third row, at 702, 410.
            for (var i = 0; i < 8; i++) canvas.Piece($"../Sprite/stage/ico_{new[] { "fence", "ornament", "stage", "scene" }[i / 2]}_00{i % 2 + 1}", 580 + i % 2 * 122, 110 + i / 2 * 150);

            canvas.Thing("panel_dark", 1078, 100, 520, 124);
            for (var i = 0; i < 5; i++)
            {
                canvas.Piece("cell", 870 + i * 104, 100, 96, 96);
                if (i < 3) canvas.Piece($"../btn_dance_00{i + 1}", 870 + i * 104, 100, 100, 100);
            }
            // D2 after the fixed 0 gives three digits for one-digit and two-digit numbers alike:
            // btn_dance_001 up to btn_dance_010.
            for (var i = 0; i < 10; i++) canvas.Piece($"../btn_dance_0{i + 1:D2}", 820 + i % 5 * 118, 250 + i / 5 * 130);
            for (var i = 0; i < 4; i++) canvas.Piece($"../mapscene/{new[] { "Floor", "UnevenBars", "BalanceBeam", "Vault" }[i]}", 860 + i * 140, 520);
            for (var i = 0; i < 4; i++) canvas.Piece($"../DailySignIn/bg/gift_bg0{i + 1}", 826 + i * 148, 670);
            canvas.Piece("../DailySignIn/icon/002", 1270, 690);
            canvas.Piece("coin", 826, 690);
        });
        Output.Sheet("in_use_lists", page);
    }

    static void Plain(SKCanvas canvas, SKTypeface font, string text, float x, float y, float size, SKColor colour) =>
        canvas.Fill(Shape.Text(text, font, size).Move(x, y), colour);

    static void Label(SKCanvas canvas, SKTypeface font, string text, float x, float y, float size, SKColor on)
    {
        var letters = Shape.Text(text, font, size).Move(x, y);
        // The border grows with the letters, so small and large labels look alike: at size 50 it
        // is 4.25 wide. It is painted first, since the white letters must lie on top.
        canvas.Fill(letters.Grow(size * 0.085f).Thick(size * 0.05f), on.Darker(0.4f));
        canvas.Fill(letters, Palette.White);
    }

    /// <summary>Draws a finished picture at this size, without the margin that holds its rim and shadow.</summary>
    static void Thing(this SKCanvas canvas, string name, float x, float y, float width, float height, float margin = Slices.Margin) =>
        canvas.Piece(name, x, y, width + 2 * margin, height + 2 * margin);

    /// <summary>Draws a finished picture round its middle, in canvas units: stretched as slices.csv says, or at its own size.</summary>
    static void Piece(this SKCanvas canvas, string name, float x, float y, float width = 0, float height = 0)
    {
        using var picture = SKImage.FromEncodedData(Path.Combine(Output.Content, "UI", name + ".png"));
        // Files hold two pixels for each canvas unit, so 200 pixels are 100 units. Only the width
        // is tested: pass both sizes or neither.
        if (width == 0) (width, height) = (picture.Width / 2f, picture.Height / 2f);
        // The comma after the name keeps "cell" from finding the row of "cell_locked". Without a
        // matching row the whole chain yields null, and the picture is drawn in one piece.
        var border = File.ReadLines(Path.Combine(Output.Content, "slices.csv")).FirstOrDefault(row => row.StartsWith($"UI/{name},"))
            ?.Split(',')[1..].Select(number => float.Parse(number)).ToArray();
        if (border == null)
        {
            canvas.DrawImage(picture, SKRect.Create(x - width / 2, y - height / 2, width, height), Effects.Smooth);
            return;
        }
        // The borders are left, bottom, right, top. Where they don't fit, all shrink by one
        // factor, which keeps the corners in proportion: 30 and 30 in a width of 40 give 0.67, so
        // 20 each and no middle. Borders of 0 divide to infinity, and the factor stays 1.
        var shrink = MathF.Min(1, MathF.Min(width / (border[0] + border[2]), height / (border[1] + border[3])));
        var (left, top) = (x - width / 2, y - height / 2);
        // Cuts in the source, still in canvas units; the loop doubles them to pixels. A picture
        // 200 pixels wide with borders of 30 is cut at 0, 30, 70 and 100. Drawn 400 wide from 100
        // on, the cuts land at 100, 130, 470 and 500, so only the middle is stretched.
        float[] across = [0, border[0], picture.Width / 2f - border[2], picture.Width / 2f], down = [0, border[3], picture.Height / 2f - border[1], picture.Height / 2f];
        float[] toX = [left, left + border[0] * shrink, left + width - border[2] * shrink, left + width], toY = [top, top + border[3] * shrink, top + height - border[1] * shrink, top + height];
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
                canvas.DrawImage(picture, new SKRect(across[column] * 2, down[row] * 2, across[column + 1] * 2, down[row + 1] * 2),
                    new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Effects.Smooth);
    }
}
