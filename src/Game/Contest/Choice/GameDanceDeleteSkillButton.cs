namespace Game;

/// <summary>Empties the place on which it lies.</summary>
public sealed class GameDanceDeleteSkillButton : VimoUINormalButton
{
    GameDanceSelectSkillItemButton? m_SkillItemButton;

    protected override void OnClick() => (m_SkillItemButton ??= Object.GetAbove<GameDanceSelectSkillItemButton>())?.RemoveSkill();
}
