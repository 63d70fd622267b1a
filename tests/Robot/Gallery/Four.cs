namespace Robot;

/// <summary>Four girls at once, from head to foot: what a contest asks of the machine.</summary>
static class Four
{
    [Scene("gallery/four")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.95f, 5.4f), 26);
        yield return new SceneObject("room").With<Backdrop>();
        string[] movements = ["com_standby", "dance_standby", "salon_standby_01", "comon_look"];
        for (var i = 0; i < 4; i++) yield return Girl.Make(movements[i], $"hair_00{i + 1}_001").At(i * 0.85f - 1.28f, 0);
    }
}
