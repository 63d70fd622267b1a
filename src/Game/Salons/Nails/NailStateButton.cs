namespace Game;

/// <summary>What the player sees: the whole hand; circles on its nails, one of which is to be tapped; or one finger from close by.</summary>
public enum NailButtonState { Hand, Guide, Finger }

/// <summary>Leads to a single finger and back to the hand: it shows where a tap would lead.</summary>
public sealed class NailStateButton : VimoUINormalButton
{
    const float Size = 74;

    Sprite? m_SpiteHand, m_SpiteFinger;
    Image sign = null!;

    public NailButtonState State { get; private set; } = NailButtonState.Finger;
    public Action onStateClick = delegate { };

    public static SceneObject Build() => Kit.Picture("UI/round_gold", more: image => image.Touchable = true).With<Flips>().With<NailStateButton>(button =>
    {
        button.Object.Name = "StateButton";
        button.buttonId = "StateButton";
        button.Object.Add(Kit.Icon(HerSkin.Of("UI/nail_category/finger"), Size).At(0, 4).Is(out button.sign));
        button.m_SpiteFinger = button.sign.Sprite;
        button.m_SpiteHand = Resources.Load<Sprite>(HerSkin.Of("UI/nail_category/hand"));
    });

    public void SetState(NailButtonState state)
    {
        if (State == state) return;
        State = state;
        sign.Sprite = state == NailButtonState.Finger ? m_SpiteFinger : m_SpiteHand;
        Kit.FitInto(sign, Size);
    }

    protected override void OnClick()
    {
        base.OnClick();
        onStateClick();
        VimoFlurry.LogEvent("Nail_Salon_Finger_Button_Clicked");
    }
}
