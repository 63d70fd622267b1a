/*
 * Invites her to the week's beach contest: a shell rises, shakes and opens, and only then does the
 * card appear. Init fills the card from the beach unit's current week, and ShowPopup starts
 * WashUp, which calls the base ShowPopup at its end. The buttons end in the closing methods, and
 * ClosePopup passes m_EnterCompetition to onEnterCompetition, so the caller has to set that action
 * before the popup closes.
 */
using System.Globalization;

namespace Game;

/// <summary>A shell is washed up; in it lies a postcard from the sea. The stamp shows the week's apparatus, the postmark its number,
/// and beside her lies what the week's last day brings.</summary>
public sealed class GameSummerBeachEventPopup : VimoGenericPopupBase
{
    public const string Path = "Map_SummerEvent";

    const float Wide = 900, High = 540, Rim = 24;

    /// <summary>Where each week's thing lies best in the shell, and how large. Pictures of herself have a frame.</summary>
    static readonly (float X, float Y, float Size)[] contents =
    [
        (5, -68, 150), (5, -93, 150), (14, -74, 150), (5, -62, 122), (13, -64, 150), (5, -62, 122), (5, -62, 122), (6, -80, 150),
    ];

    public Image m_TypeImage = null!, m_ContentImage = null!;
    public Text m_WeekTxt = null!;
    public SceneObject Shell = null!, Glass = null!;

    /// <summary>Whether she goes to the beach now.</summary>
    public Action<bool>? onEnterCompetition;

    [Inject] GameXKRControl XkrControl { get; set; } = null!;

    /// <summary>
    /// Stays false unless the contest is chosen, so every other way of closing reports false.
    /// </summary>
    bool m_EnterCompetition;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<GameSummerBeachEventPopup>(Path, popup =>
    {
        // The height at which she stands: -540 / 2 + 24 = -246. Her picture is 478 high, so adding
        // half of it, 239, below puts her middle at -7.
        const float foot = -High / 2 + Rim;
        var her = ToyGirl.Build(470, 478, shown: 0.95f, middle: 1.0f, girl => (girl.Suit, girl.Habit) = (ToyGirl.SummerSuit, "face_hi"));
        var treasure = new SceneObject("Treasure",
            Kit.Picture("UI/glow", 300, 260, more: glow => glow.Color = Color.Hex("#FFF6C8").WithAlpha(0.8f)).At(0, 10),
            // What lies there is what she wants: a tap on it leads to the beach, too.
            Kit.Picture("Seaside/shell_open", 252, 214).Pressable("EnterCompetition").Add(
                new SceneObject("Content", Kit.Icon("UI/star", 150).Is(out popup.m_ContentImage)).At(0, 80))) { LocalScale = new(1.08f) };
        var stamp = Kit.Picture("Seaside/stamp").Add(new SceneObject("Picture", Kit.Picture("mapscene/Floor").Is(out popup.m_TypeImage)) { LocalScale = new(0.66f) });
        var mark = Kit.Picture("Seaside/postmark").Add(Kit.Words("", 58, 90, 70, words => words.Color = Color.Hex("#5A3BB0")).At(-60, 0).Is(out popup.m_WeekTxt));
        mark.LocalAngles = new(0, 0, 7);
        var card = new SceneObject("Card", Kit.Picture("Seaside/postcard"), treasure.At(262, -112), her.At(-110, foot + 239), mark.At(190, 158), stamp.At(356, 166));
        card.With<Rectangle>(part => part.Size = new(Wide, High)).LocalAngles = new(0, 0, -1.5f);

        // WashUp plays the splash and the opening sound itself.
        popup.m_NeedAudio = false;
        // Both hang on the popup and not on the returned panel, so the veil and the shell can be
        // seen and moved before the card is shown.
        popup.Object.Add(Kit.Mask().Is(out popup.Glass), Kit.Picture("Seaside/shell", 300, 210).Is(out popup.Shell));
        // The button lies half beyond the card.
        return new SceneObject("Panel", card,
            Kit.GoButton("txt_summer_enter", "EnterCompetition", ButtonSize.Large, width: 340, sign: "play").Calls().At(0, -High / 2 - 6),
            Kit.RoundButton("close", VimoUIButtonID.Popup_Close).At(Wide / 2 - 6, High / 2 - 10)).With<Rectangle>(part => part.Size = new(Wide, High + 30));
    });

    protected override void Init()
    {
        base.Init();
        var beach = XkrControl.SummerBeachUnit;
        VimoSprite.SetSprite(m_TypeImage, $"mapscene/{beach.CurSummerBeach}", nativeSize: true);
        // Weeks count from zero, so week 0 is stamped as 1.
        m_WeekTxt.Content = (beach.CurWeek + 1).ToString(CultureInfo.InvariantCulture);
        // Days count from zero too, so this is the week's last one. If it has no data or brings no
        // thing, the star from the template stays in the shell.
        if (beach.GetCurWeekItemData(XKRSummerBeachConfigData.DaysOfWeek - 1) is not { IsItem: true } treasure) return;
        VimoSprite.SetSprite(m_ContentImage, treasure.IconPath);
        // Indexed by the week itself: the table has eight rows, for weeks 0 to 7, and a further
        // week needs a row of its own or this throws.
        var (x, y, size) = contents[beach.CurWeek];
        Kit.FitInto(m_ContentImage, size);
        m_ContentImage.Object.LocalPosition = new(x, y, 0);
        GiftOnHer.Show(m_ContentImage, treasure);
    }

    // ------------------------------------------------------------------ coming

    public override void ShowPopup() => StartRoutine(WashUp());

    IEnumerator WashUp()
    {
        // Below the picture, however high it is.
        var deep = new Vector3(0, -Object.Rectangle!.Size.Y / 2 - 240, 0);
        // Set before the popup becomes active, so the shell is not seen at its old place first. In
        // a window 800 high it starts at -400 - 240 = -640, wholly below the edge.
        Shell.LocalPosition = deep;
        Object.Active = true;
        var veil = Glass.Get<Veil>()!;
        Tweens.Value(Glass, 0, 1, 0.3f, strength => veil.Strength = strength).InRealTime();
        VimoAudio.PlaySound("sound_effect/beach_splash");
        yield return Shell.MoveTo(new(0, -40, 0), 0.5f).With(Ease.OutBack).InRealTime();
        yield return Tweens.Value(Shell, 0, 1, 0.7f, t => Shell.LocalAngles = new(0, 0, 11 * Motions.Swing(t, 2.2f))).InRealTime();
        // She may close the popup while the shell still plays. Without this check, repeated after
        // the next wait, the card would open on a popup that is already going.
        if (Leaving) yield break;
        // It ducks, and opens.
        yield return Tweens.Value(Shell, 0, 1, 0.14f, t => Shell.LocalScale = new(1 + 0.12f * t, 1 - 0.22f * t, 1)).InRealTime();
        if (Leaving) yield break;
        // The ducking ends at a scale of 1.12 by 0.78, which would leave the open shell squashed.
        Shell.LocalScale = Vector3.One;
        VimoSprite.SetSprite(Shell.Get<Image>()!, "Seaside/shell_open", nativeSize: true);
        VimoAudio.PlaySound(VimoAudioID.Update_711);
        Joy.At(Shell, JoyStep.NewLook);
        base.ShowPopup();
        // Not waited for: the shell sinks while the card comes.
        Shell.MoveTo(deep, 0.6f).With(Ease.InQuad).InRealTime();
    }

    // ------------------------------------------------------------------ going

    protected override void OnButtonClickWithButtonName(string key)
    {
        // Other keys belong to the base class; this one comes from the large button as well as
        // from the shell on the card.
        if (key != "EnterCompetition")
        {
            base.OnButtonClickWithButtonName(key);
            return;
        }
        GameFlurry.DeltaDNA_UIInteraction("SummerEvent_Enter", UIType.Button);
        // Set before closing, since ClosePopup reads it for the answer.
        m_EnterCompetition = true;
        CloseBtnClick();
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // Only logs the tap; the closing itself is left to the base call, which receives every id.
        if (id == VimoUIButtonID.Popup_Close) GameFlurry.DeltaDNA_UIInteraction("SummerEvent_Close", UIType.CloseButton);
        base.OnButtonClickWithButtonId(id);
    }

    public override void CloseBtnClick()
    {
        // Fades from the present strength, so closing while the veil is still at 0.5 goes on from
        // 0.5 without a jump. The check comes before the base call and keeps a second tap from
        // starting another fade.
        if (!Leaving) Tweens.Value(Glass, Glass.Get<Veil>()!.Strength, 0, 0.3f, strength => Glass.Get<Veil>()!.Strength = strength).InRealTime();
        base.CloseBtnClick();
    }

    /// <summary>Tells the caller once whether she goes to the beach, however this popup is closed.</summary>
    public override void ClosePopup()
    {
        base.ClosePopup();
        var tell = onEnterCompetition;
        // Cleared before the call, so closing again, even from within the listener, finds nothing
        // left to tell.
        onEnterCompetition = null;
        tell?.Invoke(m_EnterCompetition);
    }
}
