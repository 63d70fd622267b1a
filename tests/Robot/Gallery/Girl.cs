namespace Robot;

/// The girl herself, breathing, in a photographer's room.
static class Girl
{
    [Scene("gallery/girl")]
    static IEnumerable<SceneObject> Whole() => Show(Studio.Eye(new(0, 0.83f, 4.4f), 21), "com_standby");

    [Scene("gallery/face")]
    static IEnumerable<SceneObject> Face() => Show(Studio.Eye(new(0, 1.26f, 1.5f), 16), "com_standby");

    static IEnumerable<SceneObject> Show(SceneObject eye, string movement)
    {
        yield return eye;
        yield return new SceneObject("room").With<Backdrop>();
        if (Resources.Load<Model>("People/girl") is not { } model) yield break;
        var girl = model.Build();
        girl.Add<FloorShadow>();
        if (Resources.Load<Clip>("Motion/" + movement) is { } clip)
            girl.Add<MotionPlayer>(player =>
            {
                player.Set = new MotionSet([(movement, clip)]);
                player.SetShape = (shape, weight) => { foreach (var one in girl.GetAll<SkinnedRenderer>()) one.SetShape(shape, weight); };
            }).Play(movement);
        yield return girl;
    }
}
