namespace Robot;

/// <summary>Saves higher and higher numbers and moves the saved game into a new copy again and again, until it is killed. Each number
/// is told before it is saved and when it is safe.</summary>
public static class Writer
{
    public static readonly string[] States = ["progressState", "GameRecordState", "matchState"];

    public static int Run(string folder, string shipped)
    {
        Log.Written += (kind, text) => { if (kind >= LogKind.Error) Tell($"error {text}"); };
        var store = Start();
        for (var number = (store.LoadState<Number>()?.number ?? 0) + 1; ; number++)
        {
            Tell($"saving {number}");
            // Of very different lengths, so that pages come and go; most of them so long that it is often killed in the middle of one.
            var json = RecordJson.To(new Number { number = number, ballast = new string('x', (int)(number * 791_933L % 2_000_000)) });
            foreach (var state in States) store.UpdateState(state, json);
            store.Terminate();
            Tell($"saved {number}");
            if (number % 5 == 0) store = Start();
        }

        GameDB Start()
        {
            var store = new GameDB(folder, shipped) { ForceReset = true };
            store.InitDB();
            return store;
        }
    }

    static void Tell(string line)
    {
        Console.Out.WriteLine(line);
        Console.Out.Flush();
    }

    public sealed class Number : IStateData
    {
        public int number;
        public string ballast = "";
        public string GetStateName() => States[0];
    }
}
