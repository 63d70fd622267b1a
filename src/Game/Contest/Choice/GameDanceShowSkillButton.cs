namespace Game;

/// <summary>Has her show the whole routine, as far as it is chosen. Grey while there is nothing to show.</summary>
public sealed class GameDanceShowSkillButton : VimoUINormalButton
{
    bool m_Enable = true;

    public void ChangeButtonStatus(bool enable)
    {
        m_Enable = enable;
        m_MainImage!.Look = enable ? Look.Plain : Look.Grey;
    }

    protected override void OnButtonPress(bool pressed)
    {
        if (m_Enable) base.OnButtonPress(pressed);
    }

    protected override void OnClick()
    {
        if (m_Enable) base.OnClick();
    }
}
