/*
 * Opens the game on a scene that shows nothing but a backdrop and then sends a postcard for one
 * kind of show. After registers that scene and starts the game with it; Postman, the view in it,
 * gets a film from FilmOf, moves on to the wanted card and sends it.
 */
using Game;

namespace Robot;

/// <summary>The cards that come after a show on each apparatus and on the beach. The variable CARD says which of them.</summary>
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

    [Scene("gallery/postcard beach")]
    static IEnumerable<SceneObject> Beach() => After(ContestType.Floor, onBeach: true);

    static IEnumerable<SceneObject> After(ContestType show, bool onBeach = false)
    {
        // The scene is registered under the name that the initializer then opens, so the two
        // strings must stay equal.
        Scenes.Register("cards/table", () => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Postman>(postman => (postman.Show, postman.OnBeach) = (show, onBeach))]);
        return [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "cards/table")];
    }

    public static GameVideoData FilmOf(ContestType show, bool onBeach)
    {
        // Takes the first of 120 rivals with this kind of show, or rival 0 if there is none. The
        // film found is itself changed below.
        var film = Enumerable.Range(0, 120).Select(Rivals.Instance.Of).FirstOrDefault(film => film.ContestType == show) ?? Rivals.Instance.Of(0);
        film.m_CurSceneData!.m_IsSummerBeach = onBeach;
        if (show != ContestType.Vault) return film;
        // No rival of the board shows it yet.
        film.ContestType = show;
        // The vault's film is made from whichever film was found, with a single skill, the fourth
        // in the game's list.
        film.m_CurSceneData.m_CurPlayerSkillData = [VimoRoot.GetInstance<GameGlobalData>().ContestVaultSkillItemList[3]];
        return film;
    }

    sealed class Postman : GameView
    {
        public ContestType Show;
        public bool OnBeach;

        protected override void OnStart()
        {
            var film = FilmOf(Show, OnBeach);
            // CARD counts from 1: without it no step is taken, and 3 takes two. Text that is not a
            // number stops the start with an exception.
            for (var i = int.Parse(Told.Of("CARD") ?? "1"); i > 1; i--) CardWords.Next(film);
            Postcard.Send(film);
        }
    }
}
