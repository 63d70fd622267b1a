using Game;
using Quorvel;

namespace Robot;

/// Everybody else: rivals in rows, the judges in four moments.
static class Cast
{
    static IEnumerable<SceneObject> Start(string scene) => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = scene)];

    [Scene("gallery/cast")]
    static IEnumerable<SceneObject> Rivals() => Start("cast/rivals");

    [Scene("gallery/cast strongest")]
    static IEnumerable<SceneObject> Strongest() => Start("cast/strongest");

    [Scene("gallery/cast judges")]
    static IEnumerable<SceneObject> ThreeJudges() => Start("cast/judges");

    [Scene("cast/rivals")]
    static IEnumerable<SceneObject> Many() => Room(new(0, 1.5f, 14), 16, place =>
    {
        for (var i = 0; i < 24; i++) Game.Rivals.Instance.Bring(i + 12, place).Object.LocalPosition = new((5.5f - i % 12) * 0.56f, (1 - i / 12) * 1.6f, 0);
    });

    [Scene("gallery/cast faces")]
    static IEnumerable<SceneObject> Faces() => Start("cast/faces");

    static readonly int[] shown = [1, 5, 9, 3];

    /// Near enough for freckles.
    [Scene("cast/faces")]
    static IEnumerable<SceneObject> Close() => Room(new(0, 1.1f, 14), 5.2f, place =>
    {
        for (var i = 0; i < 4; i++) Game.Rivals.Instance.Bring(shown[i], place).Object.LocalPosition = new((1.5f - i) * 0.55f, 0, 0);
    });

    [Scene("cast/strongest")]
    static IEnumerable<SceneObject> Whole() => Room(new(0, 1.75f, 14), 15.5f, place =>
    {
        for (var i = 0; i < 12; i++) Game.Rivals.Instance.Bring(i, place, (RivalMoment)(i % 3)).Object.LocalPosition = new((2.5f - i % 6) * 0.85f, (1 - i / 6) * 1.75f, 0);
    });

    [Scene("cast/judges")]
    static IEnumerable<SceneObject> Moments() => Room(new(0, 1.9f, 14), 15f, place =>
    {
        for (var i = 0; i < 12; i++) Judges.Bring((Judge)(i % 3), place, (Mood)(i / 3)).Object.LocalPosition = new((2.5f - i % 3 - i / 3 % 2 * 3) * 0.95f + (i / 3 % 2 == 0 ? 0.2f : -0.2f), (1 - i / 6) * 1.6f, 0);
    });

    static IEnumerable<SceneObject> Room(Vector3 from, float fieldOfView, Action<SceneObject> fill) =>
        [Studio.Eye(from, fieldOfView), new SceneObject("room").With<Backdrop>(), new SceneObject("place").With<Filled>(filled => filled.Fill = fill)];

    sealed class Filled : Component
    {
        public Action<SceneObject> Fill = null!;
        protected override void OnStart() => Fill(Object);
    }
}
