/*
 * Lets the player pick a cover and hands its index to the studio. The template lays the covers out
 * in a grid; OnWake then remembers their places and lifts them out of sight, and OnStart gives
 * them the studio's previews and lets them drop one by one. A click on a CSStartItem comes back
 * through onPhotoClick, which dispatches the selection signal and plays the farewell before the
 * popup closes. TouchLock is held during both animations.
 */
namespace Game;

/// <summary>Six covers with her on them come down, and she chooses the one that she will be photographed for.</summary>
public sealed class CoverShootStartPopup : VimoGenericPopupBase
{
    const float ItemHeight = 306, Across = 300, Down = 346;

    /// <summary>Seconds until the last one is where it belongs, but for its swing.</summary>
    const float Lands = 0.4f;

    public SceneObject m_Talk = null!, m_Bottom = null!;

    CSStartItem[] m_ButtonArray = [];
    Routine speaking = null!;

    [Inject] CSStartSelectedSingal m_SelectedSingal { get; set; } = null!;

    [Template(CoverShootSceneManager.Popup_Start)]
    static SceneObject Template()
    {
        var covers = new SceneObject("Covers").With<BesidePresenter>(place => (place.Width, place.Taken) = (Across * 3, 380));
        for (var i = 0; i < CoverFrame.All.Length; i++)
        {
            // Three columns at -300, 0 and 300, two rows at 173 and -173. Index 4, for instance,
            // lands at (0, -173), the middle of the lower row.
            var item = CSStartItem.Build(i, ItemHeight).At((i % 3 - 1) * Across, i < 3 ? Down / 2 : -Down / 2);
            item.LocalAngles = new(0, 0, i % 2 == 0 ? 2.4f : -2);
            covers.Add(item);
        }
        // The one thing that is pointed at when nobody does anything.
        covers.Children[1].Calls(hops: false);
        return Presenter.Popup<CoverShootStartPopup>(CoverShootSceneManager.Popup_Start, popup =>
        [
            covers,
            Presenter.Build("txt_cover_choose", out popup.m_Bottom, out popup.m_Talk),
            Kit.Corner(0, 1, Kit.RoundButton("home", "Home").At(65, -70)),
        ]);
    }

    protected override void OnWake()
    {
        base.OnWake();
        m_Talk.LocalScale = Vector3.Zero;
        m_ButtonArray = [.. Object.GetAll<CSStartItem>()];
        foreach (var item in m_ButtonArray)
        {
            // Has to happen before showAppear moves anything, since it takes the place from the
            // template as the one to return to.
            item.InitPosition();
            item.onPhotoClick = OnPhotoClick;
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The index of an item is also its index in Previews. Without a studio scene, or with a
        // preview that wasn't printed, the item gets null and shows no picture.
        var previews = Scenes.FindParts<CoverShootSceneManager>().FirstOrDefault()?.Previews;
        foreach (var item in m_ButtonArray) item.Show(previews?[item.PhotoIndex]);
        // Kept so that MyDelayClose can stop it if a cover is chosen while she is still speaking.
        speaking = StartRoutine(Presenter.Come(m_Bottom, m_Talk));
        StartRoutine(showAppear());
    }

    /// <summary>It doesn't grow like other popups: its glass fades in, and the covers fall into place.</summary>
    public override void ShowPopup() => Presenter.ShowGlass(Object, true);

    IEnumerator showAppear()
    {
        using var quiet = TouchLock.Hold(this);
        foreach (var item in m_ButtonArray)
        {
            item.Show();
            VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
            yield return Wait.Seconds(0.2f);
        }
        // The last cover sets off 0.2 seconds before this wait, so touches return 0.6 seconds into
        // its 0.8 second move, when only the swing is left. With six covers that makes 6 * 0.2 +
        // 0.4 = 1.6 seconds in all.
        yield return Wait.Seconds(Lands);
    }

    void OnPhotoClick(CSStartItem item)
    {
        // Sent before the farewell, so the studio's camera already moves closer while the covers
        // are still leaving.
        m_SelectedSingal.Dispatch(item.PhotoIndex);
        StartRoutine(MyDelayClose(item));
    }

    IEnumerator MyDelayClose(CSStartItem chosen)
    {
        using var quiet = TouchLock.Hold(this);
        // Otherwise the arrival of the speech could go on against its own dismissal below.
        speaking.Stop();
        // The others make way; the chosen one goes where it will be the wall.
        foreach (var item in m_ButtonArray)
            if (item != chosen) item.Object.MoveY(item.Object.LocalPosition.Y + Canvas.UsualHeight, 0.4f).With(Ease.InBack);
        yield return Presenter.Speak(m_Talk, false);
        Presenter.Leave(m_Bottom, 0.5f);
        chosen.Object.MoveTo(new(-190, 0, 0), 0.5f).With(Ease.InOutQuad);
        chosen.Object.TurnTo(Vector3.Zero, 0.5f);
        chosen.Object.ScaleTo(2.3f, 0.5f).With(Ease.InQuad);
        // Begins 0.2 seconds late and takes 0.3, so the cover is gone just as its move, turn and
        // growth end at 0.5 seconds.
        chosen.Object.GetOrAdd<Group>().FadeTo(0, 0.3f).After(0.2f);
        Presenter.ShowGlass(Object, false, 0.5f);
        yield return Wait.Seconds(0.5f);
        ClosePopup();
    }

    // ------------------------------------------------------------------ ways out

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // Closes only the popup, whereas Home takes the way of the back button and leaves for the
        // map.
        if (id == VimoUIButtonID.Common_Back) CloseBtnClick();
        else base.OnButtonClickWithButtonId(id);
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "Home") OnBackButtonPress();
        else base.OnButtonClickWithButtonName(key);
    }

    protected override bool OnBackButtonPress()
    {
        // While an animation holds the lock the press is swallowed: true reports it as handled,
        // though nothing happens.
        if (TouchLock.Closed) return true;
        ClosePopup();
        VimoMainController.EnterScene(VimoSceneID.Map);
        return true;
    }

    /// <summary>It doesn't shrink like other popups, but closes at once.</summary>
    public override void CloseBtnClick() => ClosePopup();
}

/// <summary>A cover to choose.</summary>
public sealed class CSStartItem : VimoUINormalButton
{
    int coverIndex;
    SceneObject selectImage = null!;
    RawImage picture = null!;
    /// <summary>
    /// The place in the grid, set by InitPosition and the goal of Show().
    /// </summary>
    Vector3 m_StartPositon;

    public Action<CSStartItem> onPhotoClick = _ => { };
    public int PhotoIndex => coverIndex;

    public static SceneObject Build(int index, float height)
    {
        var print = CoverShootPhotoView.Choice($"Cover {index + 1}", height, 12, out var marker);
        return print.With<CSStartItem>(item =>
        {
            item.coverIndex = index;
            item.selectImage = marker;
            print.Is(out item.picture);
            item.pressScale = 1.06f;
        });
    }

    public void Show(Picture? cover) => picture.Texture = cover;

    /// <summary>Puts the cover above the screen, from where it will come.</summary>
    public void InitPosition()
    {
        m_StartPositon = Object.LocalPosition;
        // Both rows start at the same height and keep their own X. A second call after this would
        // remember the raised place as the goal, and the cover would never come down.
        Object.LocalPosition = m_StartPositon with { Y = Canvas.UsualHeight };
    }

    public void Show() => Object.MoveTo(m_StartPositon, 0.8f).With(Ease.OutBack);

    protected override void OnClick()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        Joy.At(Object, JoyStep.Chosen);
        // The marker goes on before the callback, so it is already visible when the farewell
        // starts.
        selectImage.Active = true;
        onPhotoClick(this);
    }
}
