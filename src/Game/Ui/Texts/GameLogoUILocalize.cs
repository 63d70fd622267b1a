namespace Game;

/// <summary>The game's name in the letters that the computer's family reads, whatever language was chosen in the game.</summary>
public sealed class GameLogoUILocalize : Component
{
    public Image m_Image = null!;
    public Sprite? m_English, m_Chinese;

    protected override void OnStart() =>
        m_Image.Sprite = VimoLanguageSetting.GetDeviceLanguage() is VimoLanguage.ChineseSimplified or VimoLanguage.ChineseTraditional ? m_Chinese : m_English;
}
