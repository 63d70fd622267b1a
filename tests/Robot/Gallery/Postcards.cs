using Game;

namespace Robot;

/// The card that comes after a show on each apparatus, and the one without an apparatus.
static class Postcards
{
    [Scene("gallery/postcard floor")]
    static IEnumerable<SceneObject> Floor() => After(ContestType.Floor);

    [Scene("gallery/postcard bars")]
    static IEnumerable<SceneObject> Bars() => After(ContestType.UnevenBars);

    [Scene("gallery/postcard beam")]
    static IEnumerable<SceneObject> Beam() => After(ContestType.BalanceBeam);

    [Scene("gallery/postcard vault")]
    static IEnumerable<SceneObject> Vault() => After(ContestType.Vault);

    [Scene("gallery/postcard one leg")]
    static IEnumerable<SceneObject> OneLeg() => After(ContestType.None);

    static IEnumerable<SceneObject> After(ContestType show)
    {
        Scenes.Register("cards/table", () => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Postman>(postman => postman.Show = show)]);
        return [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "cards/table")];
    }

    sealed class Postman : GameView
    {
        public ContestType Show;

        protected override void OnStart()
        {
            var film = Enumerable.Range(0, 120).Select(Rivals.Instance.Of).FirstOrDefault(film => film.ContestType == Show) ?? Rivals.Instance.Of(0);
            if (Show == ContestType.Vault)
            {
                // No rival of the board shows it yet.
                film.ContestType = Show;
                film.m_CurSceneData!.m_CurPlayerSkillData = [VimoRoot.GetInstance<GameGlobalData>().ContestVaultSkillItemList[3]];
            }
            if (Show == ContestType.None) CardWords.Next(film);
            Postcard.Send(film);
        }
    }
}
