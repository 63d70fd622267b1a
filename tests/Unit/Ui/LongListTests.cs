/*
 * Checks a scrolling list that keeps views just for the lines in or near its window, and that
 * dragging, cutting lines and switching off leave views and lines in step. The tests start from
 * Fill, which registers the line template before the list is arranged, and read the outcome
 * through Seen, which looks at the texts on the stage and not at the list's own data. Lines are 50
 * high and the window 400, so eight fit exactly and a few more may show at the edges.
 */
using Game;

namespace Tests.Ui;

public sealed class LongListTests : GameTest
{
    sealed class Line(int number) : ListLine("longlist/line", 50)
    {
        protected internal override void Fill(SceneObject view) => view.Get<Text>()!.Content = number.ToString();
    }

    LongList Fill(int lines)
    {
        Templates.Register("longlist/line", () => new SceneObject("Line").With<Rectangle>(part => part.Size = new(300, 50)).With<Text>());
        var list = Kit.LongList(300, 400);
        Ui.Add(list);
        var made = list.Get<LongList>()!;
        for (var i = 0; i < lines; i++) made.Lines.Add(new Line(i));
        made.Arrange();
        Steps(2);
        return made;
    }

    /// <summary>
    /// Sorted from the highest Y down, so index 0 is the topmost line in whatever order the views
    /// were made.
    /// </summary>
    static List<string> Seen(LongList list) => [.. list.Object.GetAll<Text>().OrderByDescending(text => text.Object.Position.Y).Select(text => text.Content)];

    [Fact]
    public void Only_what_is_in_view_exists_and_a_finger_moves_it()
    {
        var list = Fill(1000);
        Assert.Equal("0", Seen(list)[0]);
        Assert.InRange(Seen(list).Count, 8, 11);

        list.Arrange(0.5f, list.Lines[500]);
        Seconds(1);
        Assert.Contains("500", Seen(list));
        Assert.Equal(500 * 50 + 25 - 200, list.Offset, 1);

        var place = HitTest.PlaceOf(list.Object)!.Value;
        Input.Press(place);
        Steps(1);
        for (var i = 1; i <= 10; i++)
        {
            Input.Move(place + new Vector2(0, i * 10));
            Steps(1);
        }
        Input.Release();
        Seconds(3);
        Assert.True(list.Offset > 24825 + 80, $"{list.Offset}");
        Assert.InRange(Seen(list).Count, 8, 11);
        // Switched-off views count here too: a jump over hundreds of lines must not pile them up.
        Assert.InRange(list.Object.GetAll<Text>(inactive: true).Count, 8, 24);

        list.Lines.RemoveRange(3, 997);
        list.Arrange();
        Steps(2);
        Assert.Equal(["0", "1", "2"], Seen(list));
    }

    /// <summary>Whoever taps there again means the same line.</summary>
    [Fact]
    public void A_line_that_was_cut_is_shown_whole_below_the_finger()
    {
        var list = Fill(100);
        foreach (var finger in (int[])[5, 395])
        {
            list.Arrange(follow: list.Lines[50]);
            var line = Below(finger);
            list.ShowWhole(line);
            Seconds(0.5f);
            Assert.Same(line, Below(finger));
            Assert.InRange(line.Top - list.Offset, 0, 350);
        }

        ListLine Below(int finger) => list.Lines[(int)(list.Offset + finger) / 50];
    }

    /// <summary>Awake, so that it can be filled: a face needs what it was given when it woke.</summary>
    [Fact]
    public void What_is_filled_while_it_is_switched_off_is_there_when_it_is_seen()
    {
        var list = Fill(3);
        list.Object.Active = false;
        list.Lines.Add(new Line(3));
        list.Arrange();
        Assert.Null(list.Lines[3].View);
        list.Object.Active = true;
        // No step lies between switching on and looking, so the fourth line must be filled in at
        // once.
        Assert.Equal(["0", "1", "2", "3"], Seen(list));
    }
}
