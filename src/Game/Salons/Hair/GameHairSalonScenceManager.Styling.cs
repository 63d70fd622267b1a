namespace Game;

// What lies on the shelf when her hair is dry: cuts, brushes with paint, and tints for all of it.
public sealed partial class GameHairSalonScenceManager
{
    const float Turning = 0.7f;

    /// <summary>For so many brushes a hand shows what they are for. After that she knows.</summary>
    const int Shows = 4;

    int cut, tint, brushes;
    HairPaintingData? color;

    /// <summary>When she will have turned to the side that belongs to the shelf.</summary>
    float turned;

    /// <summary>A stroke on her hair is under way.</summary>
    bool stroke;
    SceneObject? guide;

    HairsalonCategory Open => Enum.Parse<HairsalonCategory>(Shelf.Open);

    void OnCategoryClick(string id)
    {
        color = null;
        HideStroke();
        var painting = Open == HairsalonCategory.HairColor;
        ResetCameraAndCharaceter(painting ? HairSalonData.Behind : HairSalonData.Whole, Turning);
        turned = Clock.Time + Turning;
        Girl.Animation.m_AutoSwitchEanble = !painting;
        if (painting) Girl.Animation.Play(HairSalonData.CA_Salon_Standby01);
        // When the shelf opens she is still glad that her hair is dry.
        else if (Girl.Animation.CurrAnimData != HairSalonData.CA_Salon_Win) Girl.Animation.SwitchAnimation();
        // The tousled hair that she came in with stays here. Before she is dyed she gets her own hair back, or the colour would be lost.
        if (Open != HairsalonCategory.HairDress && hair.defaultHairIsActive)
        {
            GoldenLine.Draw(Girl, Eye.Room, () => hair.TakeOwn(gameGlobalData.curRoleInfos.hairColorIndex), falls: true);
            HasPainted();
        }
        switch (Open)
        {
            case HairsalonCategory.HairDress: OfferCuts(); break;
            case HairsalonCategory.HairColor: OfferBrushes(); break;
            case HairsalonCategory.HairColorAuto: OfferTints(); break;
        }
    }

    // A gift isn't wrapped. It is new until it is used, whichever way she got it.
    VimoLockType LockOf(string gift, VimoLockType usual) => live.IsGift(VimoSceneID.Hairsalon, gift) ? VimoLockType.Non : usual;
    bool IsNew(string gift, string prize) => live.IsItemNewOwned(VimoSceneID.Hairsalon, gift) || live.IsItemNewOwned(VimoSceneID.Hairsalon, prize);

    void Used(string gift, string prize, VimoLockType how)
    {
        live.MarkItemUsed(VimoSceneID.Hairsalon, gift);
        live.MarkItemUsed(VimoSceneID.Hairsalon, prize);
        if (how == VimoLockType.RV) gameGlobalData.m_styleRvUseCount++;
    }

    /// <summary>Plays a movement, unless she is just looking at herself in the mirror.</summary>
    void ControlPlayHairAnimation(VXAnimationData data)
    {
        Girl.Animation.m_AutoSwitchEanble = true;
        if (Girl.Animation.CurrAnimData is { } now && (now == HairSalonData.CA_Salon_Look || now == HairSalonData.CA_Salon_Mirror01)) return;
        Girl.Animation.Play(data);
    }

    // ------------------------------------------------------------------ scissors

    static (string Gift, string Prize) NamesOfCut(int cut) => ($"HairDress_{cut:D3}", $"hair_{cut:D3}");

    void OfferCuts()
    {
        foreach (var (n, how) in HairSalonData.CutsFor(Girl))
        {
            var (gift, prize) = NamesOfCut(n);
            if (!live.CanShowItem(prize)) continue;
            var thing = Shelf.Put(ShelfThing.Build($"hairsalon_shape_{n:D3}", Resources.Load<Sprite>($"item/hair_{n:D3}"), n, OnItemButtonClick));
            // What she came in with isn't marked, for she sits there with loose hair. It is hers all the same.
            LockThing(thing, LockOf(gift, how), $"hairsalon_shape_{n - 2}", isWorn: () => Girl.Dress.ItemIsDressed(HairSalonData.CutId(n)));
            thing.IsNew = IsNew(gift, prize);
        }
        Shelf.Mark(thing => thing.Index == cut);
    }

    /// <summary>Called when a haircut is chosen.</summary>
    void OnItemButtonClick(ShelfThing thing)
    {
        if (thing.Index == cut) return;
        cut = thing.Index;
        VimoAudio.PlaySound("sound_effect/hair_04_scissors");
        GoldenLine.Draw(Girl, Eye.Room, () => hair.SetHair(cut), falls: true);
        HasPainted();
        hair.PlayFinishedEffect();
        ControlPlayHairAnimation(Chance.Happens(0.5f) ? HairSalonData.CA_Salon_Look : HairSalonData.CA_Salon_Mirror01);
        var (gift, prize) = NamesOfCut(cut);
        Used(gift, prize, thing.LockType);
        thing.IsNew = false;
        Shelf.Mark(each => each.Index == cut);
        StarScore(HairsalonCategory.HairDress);
    }

    // ------------------------------------------------------------------ colour

    static (string Gift, string Prize) NamesOfColor(int index, int place) => ($"HairColor_{index:D3}", $"hair_color_{place:D3}");

    static IEnumerable<(int Index, int Place)> Colors => HairSalonData.Rainbow.Select(index => (index, Array.IndexOf(HairSalonData.Colors, index) + 1));

    void OfferBrushes()
    {
        foreach (var (index, place) in Colors)
        {
            var (gift, prize) = NamesOfColor(index, place);
            if (!live.CanShowItem(prize)) continue;
            var brush = HairSalonColorButton.Build($"hairsalon_color_{place:D3}", HairColorData.GetPaintData(index)!);
            Shelf.Lay(brush.Object);
            brush.Object.SetNew(IsNew(gift, prize));
            var how = LockOf(gift, HairSalonData.LockOfColor(place));
            var control = LockTool(brush, how, isWorn: () => color == brush.Color);
            void Choose()
            {
                if (!control.IsPurchased) control.Work();
                if (!control.IsPurchased || color == brush.Color) return;
                OnColorButtonClick(brush);
                Used(gift, prize, how);
                brush.Object.SetNew(false);
            }
            control.OnReleased = Choose;
            brush.onHairColorClick = Choose;
            brush.Taken = Choose;
            brush.Works = point => { if (color == brush.Color) Paint(point); };
            brush.BackHome = PaintEnd;
        }
    }

    /// <summary>Called when a brush is chosen.</summary>
    void OnColorButtonClick(HairSalonColorButton brush)
    {
        color = brush.Color;
        hair.Paint.SetPaintData(color);
        foreach (var item in brush.Object.Parent!.Children) item.MarkChosen(item == brush.Object);
        // A quick child chooses one while she still turns.
        if (brushes++ < Shows) Stage.After(Math.Max(turned - Clock.Time, 0), Object, () => { if (color == brush.Color && !stroke) PlayGuide(); });
    }

    protected override void Invite()
    {
        if (color == null || Shelf.HasGiven(Shelf.Open)) PointAtShelf();
        else if (LooksAway) PlayGuide();
        else ResetCameraAndCharaceter(HairSalonData.Behind, Turning);
    }

    bool LooksAway => Vector3.Dot(Girl.Head.Forward, Eye.Object.Forward) > 0;

    /// <summary>Lets a hand stroke down her hair, twice. Where she looks at us it would lie on her eyes.</summary>
    void PlayGuide()
    {
        HideStroke();
        if (!LooksAway) return;
        var head = Girl.Head;
        // On the back of her head, so that the hand keeps off her cheek.
        Vector3 Seen(float high) => VXTool.GetSceneToUIWorldPos(head.Position + new Vector3(0.04f, high, 0) - 0.08f * head.Forward);
        guide = VXGuideDrag.ShowTwice(Object.Get<Canvas>()!, () => Seen(0.19f), () => Seen(0.03f), straight: true);
    }

    void HideStroke()
    {
        if (guide != null) guide.Destroy();
        guide = null;
    }

    bool Paint(Vector2 point)
    {
        if (color == null || !hair.Paint.OnPaint(point)) return false;
        if (!stroke) VimoAudio.PlaySound("sound_effect/hair_05_brush");
        HideStroke();
        HasPainted();
        return stroke = true;
    }

    void PaintEnd()
    {
        stroke = false;
        if (!hair.Paint.OnPaintEnd()) return;
        tint = 0;
        RecordPaintColorIndex(hair.Paint.PaintData!.index);
        StarScore(HairsalonCategory.HairColor);
    }

    /// <summary>Remembers her latest colour: that of her hair wherever its paint can't be seen.</summary>
    void RecordPaintColorIndex(int index)
    {
        gameGlobalData.curRoleInfos.hairColorIndex = index;
        gameGlobalData.SaveRoleInfos();
    }

    void OfferTints()
    {
        foreach (var (index, place) in Colors)
        {
            var (gift, prize) = NamesOfColor(index, place);
            if (!live.CanShowItem(prize)) continue;
            var thing = Shelf.Put(ShelfThing.Build($"Hair salon_button_color_auto_{place:D3}", Resources.Load<Sprite>($"item/hair_color_{index:D3}"), index, clicked =>
            {
                OnColorButtonAutoClick(clicked);
                Used(gift, prize, VimoLockType.Non);
                clicked.IsNew = false;
            }));
            LockThing(thing, VimoLockType.Non);
            thing.IsNew = IsNew(gift, prize);
        }
        Shelf.Mark(thing => thing.Index == tint);
    }

    /// <summary>Called when a tint is chosen: it dyes all of her hair at once.</summary>
    void OnColorButtonAutoClick(ShelfThing thing)
    {
        if (thing.Index == tint) return;
        tint = thing.Index;
        VimoAudio.PlaySound("sound_effect/hair_05_brush");
        hair.PlayPaintHairEffect(HairColorData.GetPaintData(tint)!, Eye.Room);
        HasPainted();
        RecordPaintColorIndex(tint);
        hair.PlayFinishedEffect();
        ControlPlayHairAnimation(HairSalonData.CA_Salon_Mirror01);
        Shelf.Mark(each => each.Index == tint);
        StarScore(HairsalonCategory.HairColorAuto);
    }

    /// <summary>After a brush was tapped, a finger on her hair paints with it. Beside her hair it turns her.</summary>
    sealed class BrushInHand(GameHairSalonScenceManager salon) : IFingerWork
    {
        SceneObject? shown;

        public bool Begin(Vector2 place)
        {
            if (salon.Open != HairsalonCategory.HairColor || salon.color is not { } color || !salon.Paint(place)) return false;
            shown = Kit.Icon($"item/hair_brush_{color.index:D3}", 120);
            salon.Object.Add(shown);
            Go(place);
            return true;
        }

        public void Go(Vector2 place)
        {
            salon.Paint(place);
            var canvas = salon.Object.Get<Canvas>()!;
            shown!.Position = canvas.Camera.ToWorld(new(place, canvas.Camera.ToScreen(salon.Object.Position).Z));
            // Its tip is at the upper left.
            shown.LocalPosition += new Vector3(34, -40, 0);
        }

        public void End()
        {
            // After a mere tap, too, it is seen for a moment.
            if (shown is { Destroyed: false } brush) brush.ScaleTo(0, 0.25f).Then(brush.Destroy);
            salon.PaintEnd();
        }
    }
}
