namespace Game;

// Her nails are seen on a table, but she has a room: there she takes her star, and shows what has become of them before she goes.
public sealed partial class NailSceneManager : IBringsHer
{
    const string AtTheTable = "nail_animator", InHerRoom = "hairsalon_animator";

    ShownHands? hands;

    // ------------------------------------------------------------------ her star

    IEnumerator IBringsHer.BringHer() => InLight(_ =>
    {
        StandUp();
        var salon = eye.Add<SalonEye>();
        salon.Room = room.Get<Backdrop>()!;
        salon.Shelf = Interface.Shelf;
        // The star in her hands is to be seen as well.
        salon.Far = new(0.84f, 0.80f);
        salon.Look(salon.Far);
        salon.Settle();
    }, behindAll: true);

    IEnumerator IBringsHer.TakeHerBack() => InLight(_ => SitDown(), behindAll: true);

    // ------------------------------------------------------------------ before she goes

    IEnumerator ShowOff()
    {
        using var quiet = TouchLock.Hold(this);
        yield return InLight(light =>
        {
            foreach (var part in Object.Children)
                if (part != light && part.Get<Camera>() == null) part.Active = false;
            StandUp();
            KeepDone();
            hands = ShownHands.Of(Girl);
            room.Get<Backdrop>()!.Middle.X = 0.5f;
        });
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        yield return Tweens.Value(eye, 0, 1.5f, 1.5f, _ => LookAtHer(0));
        VimoAudio.PlaySound(Girl.Voice("voice/player@salon_smile"));
        yield return Tweens.Value(eye, 0, 1, 0.8f, LookAtHer).With(Ease.InOutQuad);
        yield return Tweens.Value(eye, 0, 1, 1.1f, _ => LookAtHer(1));
    }

    /// <summary>What has been done to her hand is hers from now on, and the salon's own hand goes.</summary>
    void KeepDone()
    {
        if (nailHand == null || nailControl == null) return;
        if (nailControl.Modified) DoneHands.PutOn(Girl, nailHand.Done(nailControl));
        nailControl.ColliderControl.Clear();
        nailControl.ClearPaintData();
        nailControl.Object.Destroy();
        nailHand.ResumeSomeDress();
    }

    /// <summary>Looks at her hands (0), at her face (1), or in between.</summary>
    void LookAtHer(float near)
    {
        var (head, camera) = (Girl.Head.Position, eye.Get<Camera>()!);
        // Her hands go with her head, and a narrow window shows both of them, too.
        eye.LocalPosition = new(head.X * (1 - near), head.Y + float.Lerp(-0.098f, 0.066f, near), SalonEye.Distance);
        camera.FieldOfView = Camera.FieldFor(float.Lerp(0.165f * Math.Max(1, 1.5f / camera.Aspect), 0.53f, near), SalonEye.Distance);
        Girl.Animation.Player.SetShape?.Invoke("smile", 80);
    }

    // ------------------------------------------------------------------ from one to the other

    /// <summary>Fades to bright light, makes the change behind it, and fades back. With `behindAll` the shelf stays before the light.</summary>
    IEnumerator InLight(Action<SceneObject> change, bool behindAll = false)
    {
        var light = new SceneObject("Light").With<Rectangle>(part => part.Fill()).With<Image>(image =>
        {
            image.Sprite = Resources.Load<Sprite>("UI/white");
            image.Color = Color.Hex("#FFF8EC");
            image.Alpha = 0;
            image.Touchable = false;
        }).Is(out Image cream);
        Object.Add(light);
        if (behindAll) light.SiblingIndex = 0;
        yield return cream.FadeTo(1, 0.3f);
        change(light);
        cream.FadeTo(0, 0.4f).Then(light.Destroy);
        if (behindAll) yield return Wait.Seconds(0.25f);
    }

    void StandUp()
    {
        Change(sits: false);
        eye.LocalAngles = new(0, 180, 0);
        Girl.Animation.SetAnimatorController(InHerRoom);
        Girl.Animation.Play(new VXAnimationData("salon_standby_01", wrapMode: WrapMode.Loop));
    }

    void SitDown()
    {
        eye.Get<SalonEye>()!.Destroy();
        Change(sits: true);
        (eye.Get<Camera>()!.FieldOfView, Girl.Animation.m_CrossEnable) = (NailEye.Lens, false);
        Girl.Animation.SetAnimatorController(AtTheTable);
        Interface.RestHand();
    }

    /// <summary>Changes between the table, where she sits, and her room, where she stands.</summary>
    void Change(bool sits)
    {
        GirlPlace.Get<RestingHand>()!.Enabled = GirlPlace.Get<StageLight>()!.Enabled = sits;
        GirlPlace.LocalPosition = Vector3.Zero;
        GirlPlace.LocalRotation = Quaternion.Identity;
        (table.Active, room.Active) = (sits, !sits);
        if (sits) nailHand!.ShowHand();
        else nailHand!.ShowHer();
        // Circles and arrows belong to the table.
        Interface.Guides.Object.GetOrAdd<Group>().Alpha = sits ? 1 : 0;
        eye.Get<NailEye>()!.Enabled = sits;
        // In the room nothing is near: depth keeps its fine steps for the nails on her fingers.
        (eye.Get<Camera>()!.Near, eye.Get<Camera>()!.Far) = sits ? (Near, Far) : (1, 20);
    }
}
