namespace Game;

/// <summary>Something new glitters: sparks sit on its cloth and move with it, until the last one has gone out.</summary>
public sealed class VimoSkinnedMeshEffect : Component
{
    const float Glittering = 2.4f;

    /// <summary>Which part of the picture a metre fills where she is seen from head to toe.</summary>
    const float AllOfHer = 0.5f;
    const int maxEmitCount = 100;

    MeshRenderer cloth = null!;
    readonly List<(int Vertex, float Size, float Born, float Life)> sparks = [];
    float time, next;

    public static void Create(MeshRenderer cloth)
    {
        var sparkle = new SceneObject("Sparkle").With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>("Particles/sparkle");
            all.Life = (1000, 1000);
            all.Speed = (0, 0);
            all.Turn = (-180, 180);
            all.ColorOverLife = [Color.White];
            all.Most = maxEmitCount;
        }).With<VimoSkinnedMeshEffect>(sparkle => sparkle.cloth = cloth);
        cloth.Object.Add(sparkle);
    }

    protected override void OnLateUpdate()
    {
        if (cloth == null || !PosedMesh.Of(cloth, out var posed) || posed.Places.Length == 0) return;
        time += Clock.Delta;
        if (time < Glittering && (next -= Clock.Delta) <= 0)
        {
            next = Chance.Range(0f, 0.35f);
            Light(posed.Places.Length);
        }

        var each = Get<Particles>()!.Each;
        var alive = false;
        // Their size is meant for all of her; from nearby they look no larger.
        var eye = Camera.Main;
        var large = eye == null ? 1 : Math.Min(1, AllOfHer * eye.SurfaceSize.Y / eye.PixelsPerMetre(posed.Middle));
        for (var i = 0; i < Math.Min(each.Length, sparks.Count); i++)
        {
            var (vertex, size, born, life) = sparks[i];
            var part = (time - born) / life;
            alive |= part < 1;
            // Up quickly, then slowly out.
            var strength = part >= 1 ? 0 : MathF.Min(part * 5, 1) * (1 - part);
            each[i].Size = size * large * strength;
            each[i].Place = posed.Places[vertex];
            // Before the cloth, which would cut off their rays.
            if (eye != null) each[i].Place += Vector3.Normalize(eye.Object.Position - each[i].Place) * size * large;
            each[i].Color = Color.White.WithAlpha(strength);
        }
        if (!alive && time > Glittering) Object.Destroy();
    }

    /// <summary>Lights sparks on one or two in a hundred places of the cloth.</summary>
    void Light(int places)
    {
        var count = Math.Clamp((int)(places * Chance.Range(0.01f, 0.025f)), 1, Math.Min(places, maxEmitCount));
        for (var i = 0; i < sparks.Count && count > 0; i++)
            if (time - sparks[i].Born >= sparks[i].Life) (sparks[i], count) = (Spark(places), count - 1);
        Get<Particles>()!.Emit(count);
        for (; count > 0; count--) sparks.Add(Spark(places));
    }

    (int, float, float, float) Spark(int places) => (Chance.Index(places), Chance.Range(0.014f, 0.045f), time, Chance.Range(2f, 5f));
}
