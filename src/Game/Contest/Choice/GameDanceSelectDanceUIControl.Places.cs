namespace Game;

// The places of the routine, and how a move gets there.
public sealed partial class GameDanceSelectDanceUIControl
{
    const float FlySeconds = 0.2f;

    GameDanceSelectSkillItemButton[]? m_SelectSkills;
    GameDanceNextButton m_NextBtn = null!;
    GameDanceShowSkillButton playButton = null!;

    IEnumerable<GameDanceSelectSkillItemButton> Places => m_SelectSkills ?? [];

    // ------------------------------------------------------------------ which place

    /// <summary>The place under a finger; a move that lies there makes room.</summary>
    public GameDanceSelectSkillItemButton? GetTouchSelectSkillItem(Vector3 finger)
    {
        const float halfWidth = 0.5f, halfHeight = 1;
        return Places.FirstOrDefault(place =>
        {
            var way = finger - place.Object.Position;
            return way.X is >= -halfWidth and < halfWidth && way.Y is >= -halfHeight and < halfHeight;
        });
    }

    /// <summary>The first free place.</summary>
    public GameDanceSelectSkillItemButton? GetLastSelectSkill()
    {
        foreach (var place in m_SelectSkills ?? [])
            if (!place.IsFill) return place;
        return null;
    }

    public bool IsFillOver => Places.All(place => place.IsFill || place.IsBonus);
    public bool IsFillOverWithBonus => Places.All(place => place.IsFill);

    // ------------------------------------------------------------------ a move gets its place

    /// <summary>She dances the move, also when no place is free for it.</summary>
    public void OnDanceSkillBtnClick(GameDanceSkillListItemButton item, GameDanceSelectSkillItemButton? place)
    {
        if (place != null) StartRoutine(ShowFlyToSkillParent(item, item.Flying, place));
        if (contestData.CurContestType != ContestType.Floor) ShowWhiteImageEffect();
        Preview?.OnDanceSkillItemBtnClick(item, place);
    }

    /// <summary>The move's card flies to its place, from the finger or from the list.</summary>
    IEnumerator ShowFlyToSkillParent(GameDanceSkillListItemButton item, Image picture, GameDanceSelectSkillItemButton place)
    {
        using (TouchLock.Hold(this))
        {
            var card = Copy(item.DanceSkillData, picture.Sprite, item.LetGoAt ?? picture.Object.Position);
            card.ScaleTo(1.1f, FlySeconds);
            yield return card.MoveToWorld(place.GetIconPos, FlySeconds).With(Ease.OutQuad);
            card.Destroy();
            place.AddSkill(item, picture.Sprite);
            SetCurSelectTip(place);
        }
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        place.Object.PopUp(0.5f, 0.86f, 0.12f);
        Joy.At(place.Object, JoyStep.Chosen);
    }

    SceneObject Copy(GameSkillsData move, Sprite? picture, Vector3 from)
    {
        var card = MoveCard.Build(96);
        card.Get<MoveCard>()!.Show(move, picture);
        InHand.Add(card);
        card.Position = from;
        return card;
    }

    public void SetCurSelectTip(GameDanceSelectSkillItemButton newest)
    {
        foreach (var place in Places) place.SetTipActive(place == newest && place.IsFill);
    }

    /// <summary>A card that was pulled out of its place tumbles out of the picture, the way the finger threw it.</summary>
    public void ThrowAway(SceneObject held, Vector2 movement)
    {
        const float seconds = 0.75f, fall = 1500;
        if (held.GetBelow<MoveCard>() is not { } thrown || held.Parent?.Get<GameDanceSelectSkillItemButton>()?.SkillData is not { } move) return;
        var card = Copy(move, thrown.Face.Sprite, held.Position);
        var (from, speed) = (card.LocalPosition, Vector2.Clamp(movement * Clock.FramesPerSecond, new(-900), new(900)));
        Tweens.Value(card, 0, seconds, seconds, time =>
        {
            card.LocalPosition = from + new Vector3(speed * time, 0) - new Vector3(0, fall * time * time, 0);
            card.LocalAngles = new(0, 0, -time * (speed.X < 0 ? -420 : 420));
        }).Then(card.Destroy);
    }

    // ------------------------------------------------------------------ ready

    /// <summary>Once all needed places are taken she can go on. What is in them can't be taken again, so that the bonus place gets
    /// something new.</summary>
    public void ShowPlayDanceButton()
    {
        playButton.ChangeButtonStatus(Places.Any(place => place.IsFill));
        if (m_ButtonList.Count == 0) return;
        var ready = IsFillOver;
        if (ready && !m_NextBtn.InShow) Celebrate();
        if (ready) m_NextBtn.Show();
        else m_NextBtn.Hide();
        if (ready && IsFillOverWithBonus) m_NextBtn.ShowWithBouns();
        foreach (var item in m_ButtonList) item.Enable = true;
        if (!ready || First || contestData.CurContestType == ContestType.Vault) return;
        foreach (var place in Places)
            if (place is { IsFill: true, IsBonus: false, SkillListItemBtn: { } item }) item.Enable = false;
    }

    /// <summary>The frames jump one after the other, and the hall can't wait.</summary>
    void Celebrate()
    {
        const float apart = 0.09f;
        var after = 0f;
        foreach (var place in Places) place.Hop(after += apart);
        Preview?.Cheer();
    }

    public void SaveSelectSkill()
    {
        foreach (var place in Places)
        {
            if (place is not { IsFill: true, SkillData: { } move }) continue;
            contestData.AddSelectSkill(move);
            if (!place.IsBonus) continue;
            gameGlobalData.m_bonusUse = true;
            var worth = move.m_LockType switch { VimoLockType.Non => "free", VimoLockType.RV => "RV", VimoLockType.Premium => "IAP", _ => "none" };
            GameFlurry.DeltaDNA_UIInteraction("SaveSkill_GoToDance", UIType.Button, isClick: true, worth);
        }
    }
}
