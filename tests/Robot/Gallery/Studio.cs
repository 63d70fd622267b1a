namespace Robot;

/// <summary>The doll in a photographer's room: light, the floor's shadow and the backdrop.</summary>
static class Studio
{
    [Scene("gallery/doll")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Eye(new(0, 0.85f, 4.2f), 24);
        yield return new SceneObject("room").With<Backdrop>();
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        doll.Add<FloorShadow>();
        yield return doll;
    }

    /// <summary>A camera in front of her that looks straight back.</summary>
    public static SceneObject Eye(Vector3 from, float fieldOfView)
    {
        var eye = new SceneObject("Main") { Tag = Camera.MainTag }.With<Camera>(camera => camera.FieldOfView = fieldOfView);
        eye.LocalPosition = from;
        eye.LocalAngles = new(2, 180, 0);
        return eye;
    }
}
