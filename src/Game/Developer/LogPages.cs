namespace Game;

/// <summary>The log in pages of so many lines. The last eight pages are kept.</summary>
public sealed class LogPages(int maxLines = 100)
{
    public const int MAX_PAGES = 8;

    readonly List<System.Text.StringBuilder> pages = [new()];
    int lines, current;
    string[]? filtered;

    public int Count => pages.Count;

    /// <summary>The page that is shown: the newest, unless somebody has turned back.</summary>
    public int Current => Paging ? current : pages.Count - 1;
    public bool Paging { get; private set; }
    public string Shown => pages[Current].ToString();

    /// <summary>Everything that is left, the oldest first.</summary>
    public string All => string.Concat(pages);

    public void Add(string line)
    {
        if (lines > maxLines) AddStringBuilder();
        pages[^1].Append(line).Append('\n');
        lines++;
    }

    /// <summary>Begins a new page.</summary>
    void AddStringBuilder()
    {
        pages.Add(new());
        lines = 0;
        if (pages.Count <= MAX_PAGES) return;
        pages.RemoveAt(0);
        // An old page that is being read stays on the screen as long as it exists.
        if (current > 0) current--;
    }

    public void Clear()
    {
        pages.RemoveRange(0, pages.Count - 1);
        pages[0].Clear();
        (lines, Paging) = (0, false);
    }

    public void PageLeft()
    {
        if (Paging) current = Math.Max(current - 1, 0);
        else if (pages.Count > 1) (Paging, current) = (true, pages.Count - 2);
    }

    public void PageRight()
    {
        if (!Paging) return;
        current++;
        Paging = current < pages.Count - 1;
    }

    /// <summary>The lines with that word, or all of them with those marked. Lines that came after the first letter was typed are missing.</summary>
    public string Filter(string word, bool marks)
    {
        if (word == "")
        {
            filtered = null;
            return Shown;
        }
        filtered ??= pages[^1].ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var found = filtered.Where(line => marks || Has(line)).Select(line => marks && Has(line) ? $"<color=#{DebugLoadingView.Yellow}>{line}</color>" : line);
        return string.Concat(found.Select(line => line + "\n"));

        bool Has(string line) => line.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
