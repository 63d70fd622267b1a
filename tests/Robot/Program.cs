namespace Robot;

static class Program
{
    static int Main(string[] words)
    {
        Console.Error.WriteLine("There is no story yet.");
        return 2;
    }
}
