namespace Game;

/// <summary>What she is given is held up before it flies to where it belongs.</summary>
public static class GiftFlight
{
    public const string Stars = "Particle System", Light = "DailySingInRoundLight_item3";

    /// <summary>How long it stays where it is, and then flies.</summary>
    public const float Rest = 0.2f, Flight = 0.3f;

    const float HeldUp = 1.5f;

    /// <summary>Puts stars and rays behind a thing. They are unseen until it is held up.</summary>
    public static SceneObject WithLight(this SceneObject thing, float size)
    {
        var light = new SceneObject(Light, Kit.Picture("UI/glow", size * 2.2f, size * 2.2f, more: glow => glow.Color = Color.Hex("#FFF3B8").WithAlpha(0.9f)),
            Kit.Picture("UI/rays", size * 3.6f, size * 3.6f, more: rays => rays.Color = Color.Hex("#FFF3B8").WithAlpha(0.5f)))
            .With<DailySingInUIRotate>(turning => turning.Image1Speed = 24);
        light.Get<DailySingInUIRotate>()!.firImg = light.Children[1].Get<Image>()!;
        var stars = new SceneObject(Stars, Joy.Burst("Stars", 26, size * 1.5f));
        stars.LocalScale = new(0.6f);
        light.Active = stars.Active = false;
        thing.Add(light, stars);
        (light.SiblingIndex, stars.SiblingIndex) = (0, 1);
        return thing;
    }

    /// <summary>Brings a thing to the middle of `stage`, makes it so much larger, and holds it there for a while.</summary>
    public static IEnumerator HoldUp(SceneObject thing, SceneObject stage, float size)
    {
        // What still moves it knows only its old place.
        Tweens.Cancel(thing);
        thing.SetParent(stage);
        yield return Wait.Seconds(Rest);
        VimoAudio.PlaySound(VimoAudioID.Update_117);
        thing.ScaleTo(size, Flight).With(Ease.OutQuad);
        yield return thing.MoveTo(Vector3.Zero, Flight).With(Ease.OutQuad);
        foreach (var name in (string[])[Light, Stars])
            if (thing.Children.FirstOrDefault(child => child.Name == name) is { } shown) shown.Active = true;
        yield return Wait.Seconds(HeldUp);
    }
}
