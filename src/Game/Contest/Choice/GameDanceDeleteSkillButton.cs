namespace Game;

/// Empties the place on which it lies.
public sealed class GameDanceDeleteSkillButton : VimoUINormalButton
{
    GameDanceSelectSkillItemButton? m_SkillItemButton;

    protected override void OnClick() => (m_SkillItemButton ??= Object.GetAbove<GameDanceSelectSkillItemButton>())?.RemoveSkill();
}
