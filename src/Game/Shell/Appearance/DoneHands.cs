namespace Game;

/// <summary>A small thing on a bone of her hand: where it sits there, and what puts it into that place. What goes
/// round her wrist turns only half as far as her hand.</summary>
public readonly record struct HandPiece(string Bone, Vector3 Place, Quaternion Turned, Vector3 Size, Action<SceneObject> Lay, bool RoundWrist = false);

/// <summary>What has been done to her hands goes with her into all rooms, until her next visit to the nail salon. Nothing of it is
/// saved.</summary>
public sealed class DoneHands : Component
{
    /// <summary>Where a metre of her has fewer pixels, her nails can't be seen.</summary>
    const float Afar = 200;

    IReadOnlyList<HandPiece> pieces = [];
    SceneObject[] laid = [];

    public static void PutOn(VimoRoleEntity her, IReadOnlyList<HandPiece> pieces)
    {
        TakeOff(her);
        her.Object.Add<DoneHands>(done => (done.pieces, done.laid) = (pieces, [.. pieces.Select(piece => Lay(her, piece))]));
    }

    static SceneObject Lay(VimoRoleEntity her, HandPiece piece)
    {
        var bone = her.Dress.GetBone(piece.Bone)!;
        var place = new SceneObject("Done") { LocalPosition = piece.Place, LocalRotation = piece.Turned, LocalScale = piece.Size };
        bone.Add(place);
        piece.Lay(place);
        place.SetLayerOfAll(bone.Layer);
        return place;
    }

    /// <summary>Gives her double the same hands.</summary>
    public static void Copy(VimoRoleEntity from, VimoRoleEntity to)
    {
        if (from.Object.Get<DoneHands>() is { } done) PutOn(to, done.pieces);
    }

    public static void TakeOff(VimoRoleEntity her) => her.Object.Get<DoneHands>()?.Destroy();

    protected override void OnLateUpdate()
    {
        var seen = Camera.Main is not { } eye || eye.PixelsPerMetre(Object.Position) > Afar;
        for (var i = 0; i < laid.Length; i++)
        {
            laid[i].Active = seen;
            if (seen && pieces[i].RoundWrist) GoHalfWay(laid[i], pieces[i].Place);
        }
    }

    /// <summary>A bracelet lies where her arm and her hand bend, and turns half as far: otherwise its front would sink into her.</summary>
    static void GoHalfWay(SceneObject bracelet, Vector3 place)
    {
        if (bracelet.Parent is not { } hand) return;
        var back = Quaternion.Slerp(Quaternion.Identity, Quaternion.Inverse(hand.LocalRotation), 0.5f);
        (bracelet.LocalPosition, bracelet.LocalRotation) = (Vector3.Transform(place, back), back);
    }

    protected override void OnDestroyed()
    {
        foreach (var piece in laid) piece.Destroy();
    }
}
