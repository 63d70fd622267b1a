namespace Robot;

/// Four of them at once, 13,000 triangles each: what a contest asks of the machine.
static class Four
{
    [Scene("gallery/four")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.95f, 5.4f), 26);
        yield return new SceneObject("room").With<Backdrop>();
        var model = Doll.Make();
        for (var i = 0; i < 4; i++)
        {
            var doll = model.Build().At(i * 0.85f - 1.28f, 0);
            Doll.Stand(doll, 40 + i * 12);
            doll.Add<FloorShadow>();
            doll.Add<Dancing>();
            yield return doll;
        }
    }

    sealed class Dancing : Component
    {
        SceneObject arm = null!;
        protected override void OnWake() => arm = Object.Find("Bip001 L UpperArm")!;
        protected override void OnUpdate() => arm.LocalAngles = new(0, 0, 40 + 60 * MathF.Sin(Clock.Time * 3 + Object.Id));
    }
}
