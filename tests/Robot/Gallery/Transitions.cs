/*
 * Travels endlessly between two scenes that differ in name, sky and the way the doll is turned.
 * Each scene is built by Place and brings its own Traveller, which waits a second, picks the next
 * transition and switches to the other scene, where a new Traveller goes on. The SceneManager and
 * the count of journeys outlast the change; everything else is built anew.
 */
using Game;

namespace Robot;

/// <summary>From one place to the other and back, each time covered by another transition.</summary>
static class Transitions
{
    [Scene("gallery/transitions")]
    static IEnumerable<SceneObject> Day() => Place("By day", "#BFE3FF", 30);

    [Scene("gallery/transitions at night")]
    static IEnumerable<SceneObject> Night() => Place("At night", "#8F86E0", -35);

    static IEnumerable<SceneObject> Place(string name, string sky, float turn)
    {
        var eye = Studio.Eye(new(0, 1.05f, 6.2f), 26);
        eye.Get<Camera>()!.Background = Color.Hex(sky);
        yield return eye;
        yield return new SceneObject("light").With<StageLight>();
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        doll.LocalAngles = new(0, turn, 0);
        yield return doll;
        yield return Canvas.Build("words", 1, Kit.Words(name, 60).At(0, -300));
        // Traveller reads sceneName from this same object to know where it is, so the text "By
        // day" has to be the same there.
        yield return new SceneObject("controller").With<Traveller>().With<SceneController>(scene =>
        {
            scene.sceneName = name;
            scene.handleBackButton = false;
        });
    }

    sealed class Traveller : Component
    {
        /// <summary>
        /// Static, because each scene has a new Traveller and a field of its own would start at 0
        /// every time.
        /// </summary>
        static int journeys;

        protected override void OnStart() => StartRoutine(Go());

        IEnumerator Go()
        {
            // Only the first scene finds no manager and makes one; it is kept across scenes, so
            // the later ones use it.
            if (!Scenes.FindParts<SceneManager>().Any())
            {
                GameApplication.CreateInstanceSync();
                new SceneObject("manager").With<SceneManager>().Enter().KeepAcrossScenes();
            }
            yield return Wait.Seconds(1);
            var scenes = Scenes.FindParts<SceneManager>().Last();
            // Journeys 0, 1 and 2 take white, crossfade and material, and journey 3 is white
            // again. With two directions and three transitions it takes six journeys until each
            // transition has been seen both ways.
            scenes.defaultSceneTransition = (journeys++ % 3) switch
            {
                0 => new SceneObject("through white").Add<SceneFadeOutIn>(fade => fade.fadeColor = Color.White),
                1 => new SceneObject("the last picture").Add<SceneCrossfade>(),
                _ => new SceneObject("a material").Add<ShaderSceneTransition>(shader => shader.material = new Material("crossfade")),
            };
            (scenes.defaultSceneTransition.transitionOutMinimalDuration, scenes.defaultSceneTransition.transitionInMinimalDuration) = (0.4f, 0.8f);
            scenes.SwitchScene(Object.Get<SceneController>()!.SceneName == "By day" ? "gallery/transitions at night" : "gallery/transitions");
        }
    }
}
