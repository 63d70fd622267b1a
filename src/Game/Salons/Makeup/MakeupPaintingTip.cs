namespace Game;

/// <summary>Rings of light on her face show where a tool belongs, three times, and follow her head.</summary>
public sealed class MakeupPaintingTip : Component
{
    const float Seconds = 2.1f;
    const int Times = 3;

    /// <summary>Metres from the joint of her head to her skin, and from there towards the eye that looks at her. So the rings float before the
    /// tip of her nose and still lie round their spots when she turns her head.</summary>
    const float Skin = 0.095f, Before = 0.05f;

    public VimoRoleEntity Her = null!;

    readonly List<(FaceSpot Spot, SpaceSprite Ring)> rings = [];
    float time;

    public void Play(params FaceSpot[] spots)
    {
        Stop();
        var ring = Resources.Load<Picture>("UI/spot_ring");
        foreach (var spot in spots.SelectMany(spot => spot.Both))
        {
            var light = new SceneObject("Ring").With<SpaceSprite>(sprite =>
            {
                sprite.Texture = ring;
                (sprite.Width, sprite.Height) = (spot.Wide, spot.High);
                sprite.FacesCamera = true;
                sprite.Color = Color.Clear;
            });
            Object.Add(light);
            rings.Add((spot, light.Get<SpaceSprite>()!));
        }
        time = 0;
    }

    public void Stop()
    {
        foreach (var (_, ring) in rings) ring.Object.Destroy();
        rings.Clear();
    }

    /// <summary>Where a spot is in the world now.</summary>
    public static Vector3 PlaceOf(VimoRoleEntity her, Vector2 spot)
    {
        var place = her.Head.ToWorld(new(spot, Skin));
        return place + Vector3.Normalize(Camera.Main!.Object.Position - place) * Before;
    }

    protected override void OnLateUpdate()
    {
        if (rings.Count == 0) return;
        time += Clock.Delta;
        if (time >= Seconds || Her == null)
        {
            Stop();
            return;
        }
        var bright = MathF.Sin(time / Seconds * Times * MathF.PI);
        foreach (var (spot, ring) in rings)
        {
            ring.Object.Position = PlaceOf(Her, spot.Middle);
            ring.Object.LocalScale = new(1.08f - 0.08f * MathF.Abs(bright));
            ring.Color = Color.White.WithAlpha(MathF.Abs(bright));
        }
    }
}
