namespace Game;

/// <summary>A thing on the shelf: tapped, or pulled onto the girl, it is hers. Dropped beside her it flies home.</summary>
public sealed class ShelfThing : VimoScrollDragButton
{
    public int Index;
    public Action<ShelfThing>? Taken;

    /// <summary>Whether it falls on her there.</summary>
    public Func<Vector2, bool> Reaches = _ => false;

    /// <summary>It nearly fills its tile.</summary>
    const float Size = 98;

    Image picture = null!;

    public static SceneObject Build(string name, Sprite? picture, int index, Action<ShelfThing> taken) => Kit.Item<ShelfThing>("UI/white", more: thing =>
    {
        thing.Object.Name = name;
        thing.picture = thing.Object.Children[0].Get<Image>()!;
        thing.picture.Sprite = picture;
        Kit.FitInto(thing.picture, Size);
        thing.Index = index;
        thing.Taken = taken;
        thing.AutoBack = true;
    });

    /// <summary>Shows a photograph in place of the picture that the thing came with.</summary>
    public void Photograph(Texture photograph)
    {
        picture.Alpha = 0;
        picture.Object.Add(Window(Resources.Load<Picture>("UI/white"), Color.Hex("#DDF0FF")), Window(photograph, Color.White));

        static SceneObject Window(Texture? shown, Color color) => new SceneObject("Photograph").With<Rectangle>(part => part.Size = new(88))
            .With<RawImage>(image =>
            {
                image.Texture = shown;
                image.Color = color;
                image.Round = 17;
                image.Touchable = false;
            });
    }

    public bool Chosen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Object.MarkChosen(value);
            if (value) Object.Get<GameButtonStateControl>()?.UpdateState();
        }
    }

    /// <summary>She has got it and not tried it yet.</summary>
    public bool IsNew
    {
        get => Object.IsNew();
        set => Object.SetNew(value);
    }

    public VimoLockType LockType { get; private set; }

    public void InitLockStatus(VimoLockableItemData item, IVimoLockStateModel owned, string category, Func<bool>? isWorn = null)
    {
        LockType = item.lockType;
        Object.Lock(item, owned, category, isWorn ?? (() => Chosen)).OnReleased = Give;
    }

    void Give()
    {
        if (!Object.ItemIsLocked()) Taken?.Invoke(this);
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        Give();
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var given = IsGiven(pointer) && Reaches(pointer!.Position);
        if (Lifted) GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        base.OnVXDragEnd(pointer);
        if (given && !Chosen) Give();
    }
}
