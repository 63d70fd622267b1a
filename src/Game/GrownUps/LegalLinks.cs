namespace Game;

/// <summary>Pages with what the law wants to be said. As long as there is no such page there is no link to it.</summary>
public static class LegalLinks
{
    /// <summary>How much higher a popup must be for them.</summary>
    public static float Height => WebPage.IsAddress(VimoPluginManager.m_PrivacyPolicyURL) || WebPage.IsAddress(VimoPluginManager.m_TermsOfUseURL) ? 50 : 0;

    public static SceneObject PrivacyPolicy() => Link("txt_privacy_policy", () => VimoPluginManager.m_PrivacyPolicyURL);
    public static SceneObject TermsOfUse() => Link("txt_terms_of_use", () => VimoPluginManager.m_TermsOfUseURL);

    static SceneObject Link(string text, Func<string> address) =>
        Kit.Link(text, text).WhenClicked(() => WebPage.Open(address())).With<OnlyWithAddress>(link => link.Address = address);

    sealed class OnlyWithAddress : Component
    {
        public Func<string> Address = null!;

        protected override void OnWake() => Object.Active = WebPage.IsAddress(Address());
    }
}
