/*
 * Checks the log pages, the tap sequence, the latency measure, the log mail and the test cases
 * without a scene. Each test feeds its subject by hand. Where time matters it is an argument or a
 * variable that the test moves on, so nothing waits for a real clock.
 */
using Game;

namespace Tests.Developer;

public sealed class DeveloperTests
{
    [Fact]
    public void The_log_keeps_its_last_pages_and_can_be_turned_back()
    {
        var log = new LogPages();
        void Write(int lines, string text) { for (var i = 0; i < lines; i++) log.Add(text); }

        // A page takes 101 lines: these fill the first one, and the next line opens the second.
        Write(101, "first");
        Assert.Equal(1, log.Count);
        Write(1, "second");
        Assert.Equal((2, "second\n"), (log.Count, log.Shown));
        log.PageLeft();
        Assert.StartsWith("first", log.Shown);
        // Who reads an old page stays there while new ones come.
        Write(101, "third");
        Assert.Equal((0, true), (log.Current, log.Paging));
        log.PageRight();
        log.PageRight();
        Assert.Equal((false, log.Count - 1), (log.Paging, log.Current));

        // The third page holds one line by now, so 909 more would make twelve pages; the oldest
        // must go to keep the limit.
        Write(101 * 9, "last");
        Assert.Equal(LogPages.MAX_PAGES, log.Count);
        Assert.DoesNotContain("first", log.All);
    }

    [Fact]
    public void A_filter_hides_the_other_lines_or_marks_its_own()
    {
        var log = new LogPages();
        foreach (var line in (string[])["An ERROR", "all is well", "no error"]) log.Add(line);
        Assert.Equal("An ERROR\nno error\n", log.Filter("err", marks: false));
        // A line that comes while a filter is on stays out of the filtered text, even if it
        // matches and the filter is set again. Only the empty filter lets it in.
        log.Add("an error too late");
        Assert.Equal("<color=#FFEB04>An ERROR</color>\nall is well\n<color=#FFEB04>no error</color>\n", log.Filter("err", marks: true));
        log.Filter("", marks: false);
        Assert.Equal("an error too late\n", log.Filter("late", marks: false));
    }

    [Theory]
    // Upper right, lower left, upper left, middle; the number is the second in which a tap comes.
    [InlineData("UR0 LL1 UL2 MC3", 1)]
    [InlineData("UR0 LL1 UL4 MC5", 0)]
    [InlineData("UR0 UR1 LL2 UL3 MC4", 1)]
    [InlineData("UR0 LL1 UR2 LL3 UL4 MC5", 1)]
    [InlineData("UR0 LL1 --2 UL3 MC4", 0)]
    [InlineData("UR0 LL1 UL2 MC3 UR4 LL5 UL6 MC7", 2)]
    public void Four_taps_tell_which_build_it_is(string path, int times)
    {
        var taps = new TapSequence(VimoVCSAnchor.UpperRight, VimoVCSAnchor.LowerLeft, VimoVCSAnchor.UpperLeft, VimoVCSAnchor.MiddleCenter);
        var places = new Dictionary<string, Vector2> { ["UR"] = new(0.95f, 0.95f), ["LL"] = new(0.05f), ["UL"] = new(0.1f, 0.9f), ["MC"] = new(0.5f), ["--"] = new(0.3f, 0.3f) };
        // Only the tap that completes the path counts. "UL4" is the upper left at second 104. In
        // the fourth path UR2 begins anew, so it is done in three seconds; a stray tap between, as
        // in the fifth, spoils it.
        Assert.Equal(times, path.Split(' ').Count(tap => taps.TouchPosition(places[tap[..2]], 100 + int.Parse(tap[2..]))));
    }

    [Fact]
    public void One_slow_answer_says_nothing_about_the_network()
    {
        var time = 0.0;
        var latency = new LatencyData(() => time);
        foreach (var seconds in (double[])[20, 20, 20, 40])
        {
            latency.StartSample();
            time += seconds;
            latency.EndSample();
        }
        // 10 is half of the usual 20 seconds. The average of all four is 25, and half of that,
        // 12.5, would show that the slow one had counted.
        Assert.Equal((10, false), (latency.CalcLatency(), latency.IsFinished));
    }

    [Fact]
    public void A_mail_holds_the_newest_of_a_long_log()
    {
        // The question mark in the address must be escaped, or "cc=x" would become a field of the
        // mail. The log is cut at its front, since its end has to arrive.
        var mail = DebugPanel.MailAddress("help@example.org?cc=x", new string('a', 20_000) + "the end & more");
        Assert.StartsWith("mailto:help%40example.org%3Fcc%3Dx?subject=Starleap%20-%20Device%20log&body=Please%20Enter", mail);
        Assert.Contains("the%20end%20%26%20more", mail);
        Assert.InRange(mail.Length, 14_000, 16_000);
    }

    [Fact]
    public void What_cannot_be_tried_now_says_why_and_does_nothing()
    {
        var tried = 0;
        var told = new List<TestCaseResult>();
        var test = new TestCase { Test = tell => { tried++; tell(TestCaseResult.CreateFromCondition(true, "done", "")); } };
        // The second condition fails only while nothing has been tried. Two fail here, and the
        // message is that of the earlier one.
        test.preconditions = [new(() => true, "a"), new(() => tried > 0, "first"), new(() => false, "second")];
        test.Run(told.Add);
        Assert.Equal((0, new(TestCaseResultCode.CannotArrange, "first")), (tried, told[0]));
        test.preconditions.Clear();
        test.Run(told.Add);
        Assert.Equal((1, new(TestCaseResultCode.Success, "done")), (tried, told[1]));
    }
}
