namespace Robot;

static class Program
{
    static int Main(string[] words)
    {
        switch (words.FirstOrDefault())
        {
            case "gallery": return Gallery.Open(words.AsSpan(1));
            case "measure": return Measure.Run(words.AsSpan(1));
        }
        Console.Error.WriteLine("There is no story yet.");
        return 2;
    }
}
