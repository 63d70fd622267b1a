/*
 * Shows rivals, judges and dressed girls for a look by eye. A gallery scene here holds only a
 * GameInitializer with the name of a second scene to open; that one is built by Room from a
 * camera, a backdrop and an empty place. The people aren't made while the scene's objects are
 * listed: Filled keeps the action and runs it on the place in OnStart. Positions come from the
 * loop counter, by remainder for the column and by division for the row.
 */
using Game;

namespace Robot;

/// <summary>Everybody else: rivals in rows, the judges in three moods.</summary>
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
    static IEnumerable<SceneObject> Many() => Room(new(0, 2.05f, 14), 16, place =>
    {
        // Rivals 12 to 35 in two rows of twelve: the first stands at x = 5.5 * 0.56 = 3.08 and 1.6
        // high, the last at x = -3.08 on the floor.
        for (var i = 0; i < 24; i++) Game.Rivals.Instance.Bring(i + 12, place).Object.LocalPosition = new((5.5f - i % 12) * 0.56f, (1 - i / 12) * 1.6f, 0);
    });

    [Scene("gallery/cast faces")]
    static IEnumerable<SceneObject> Faces() => Start("cast/faces");

    /// <summary>
    /// The numbers of the rivals, in the order of their places. The loop in Close counts to 4 by
    /// itself, so a change of length has to be made there too.
    /// </summary>
    static readonly int[] shown = [1, 5, 9, 3];

    /// <summary>Near enough for freckles.</summary>
    [Scene("cast/faces")]
    static IEnumerable<SceneObject> Close() => Room(new(0, 1.5f, 14), 5.2f, place =>
    {
        for (var i = 0; i < 4; i++) Game.Rivals.Instance.Bring(shown[i], place).Object.LocalPosition = new((1.5f - i) * 0.55f, 0, 0);
    });

    static readonly VimoMakeupCategory[] paints =
        [VimoMakeupCategory.Cheek, VimoMakeupCategory.Lipgloss, VimoMakeupCategory.Lipstick, VimoMakeupCategory.Eyeshadow, VimoMakeupCategory.Eyeline, VimoMakeupCategory.Painting, VimoMakeupCategory.Grease];

    [Scene("gallery/cast paints")]
    static IEnumerable<SceneObject> Paints() => Start("cast/paints");

    /// <summary>One kind after the other, a second each: all of its paints on clean faces.</summary>
    [Scene("cast/paints")]
    static IEnumerable<SceneObject> Painted() => Room(new(0, 1.76f, 14), 4.4f, place => place.Get<Filled>()!.StartRoutine(Paint(place)));

    /// <summary>
    /// Runs as a routine on the Filled component and never ends by itself; the wait after each kind
    /// hands control back, and seven kinds make a round of about seven seconds.
    /// </summary>
    static System.Collections.IEnumerator Paint(SceneObject place)
    {
        var girls = Enumerable.Range(0, 16).Select(i => Game.Rivals.Instance.Bring(i, place)).ToList();
        // Two rows of eight: the first is raised by 0.46, the second stands 0.5 nearer to the
        // camera, so neither hides the other's faces.
        for (var i = 0; i < girls.Count; i++) girls[i].Object.LocalPosition = new((3.5f - i % 8) * 0.25f, i < 8 ? 0.46f : 0, i < 8 ? 0 : 0.5f);
        var makeup = VimoRoot.GetInstance<IVimoMakeupData>();
        while (true)
            foreach (var kind in paints)
            {
                for (var i = 0; i < girls.Count; i++)
                {
                    var face = girls[i].Body.GetRenderer(VimoRoleRendererID.Head)!.Material!;
                    // Both layers are emptied before the next kind, or the last one's paint could
                    // stay on the face.
                    face.Set("_LayerTex1", null);
                    face.Set("_LayerTex2", null);
                    // Each girl wears the paint of her own number, so one kind shows its paints 0
                    // to 15 side by side.
                    ShapingRoleData.SetAllMakeupData(girls[i], makeup, [new() { m_CurMakeupCategory = kind, m_Index = i }]);
                }
                yield return Wait.Seconds(1);
            }
    }

    [Scene("cast/strongest")]
    static IEnumerable<SceneObject> Whole() => Room(new(0, 1.75f, 14), 15.5f, place =>
    {
        for (var i = 0; i < 12; i++) Game.Rivals.Instance.Bring(i, place, (RivalMoment)(i % 3)).Object.LocalPosition = new((2.5f - i % 6) * 0.85f, (1 - i / 6) * 1.75f, 0);
    });

    [Scene("cast/judges")]
    static IEnumerable<SceneObject> Moments() => Room(new(0, 1.9f, 14), 15f, place =>
    {
        // The remainder picks the judge, the division the mood. Moods 0 and 1 share the upper row
        // and mood 2 stands below; the 0.2 moves the groups apart. For i = 4 that is judge 1 in
        // mood 1, at x = (2.5 - 1 - 3) * 0.95 - 0.2 = -1.625.
        for (var i = 0; i < 9; i++) Judges.Bring((Judge)(i % 3), place, (Mood)(i / 3)).Object.LocalPosition = new((2.5f - i % 3 - i / 3 % 2 * 3) * 0.95f + (i / 3 % 2 == 0 ? 0.2f : -0.2f), (1 - i / 6) * 1.6f, 0);
    });

    [Scene("gallery/cast hats")]
    static IEnumerable<SceneObject> Hats() => Start("cast/hats");

    /// <summary>One thing for the head on all haircuts, from three sides. WEAR names another one.</summary>
    [Scene("cast/hats")]
    static IEnumerable<SceneObject> Hatted() => Room(new(0, 1.72f, 14), 8.6f, place =>
    {
        for (var i = 0; i < 36; i++)
        {
            var girl = VimoRoot.GetInstance<VimoRoleControl>().CreateTempRole(GameGlobalData.GetRoleConfigID(GameRoleID.Ava), $"Girl {i}", place, recordDress: false)!;
            // Three girls in a row share a haircut, one for each angle: i = 13 gets hair_005_001
            // and is turned by 80 degrees.
            girl.Dress.AddDressItem($"hair_{i / 3 + 1:000}_001");
            girl.Dress.AddDressItem(Told.Of("WEAR") ?? "accessories_001_001");
            girl.Animation.Player.Frozen = true;
            Doll.Stand(girl.Object, 80);
            girl.Object.LocalPosition = new((4 - i % 9) * 0.32f, (1.5f - i / 9) * 0.38f + 0.3f, i / 9);
            girl.Object.LocalAngles = new(0, new[] { 15, 80, 165 }[i % 3], 0);
        }
    });

    static IEnumerable<SceneObject> Room(Vector3 from, float fieldOfView, Action<SceneObject> fill) =>
        [Studio.Eye(from, fieldOfView), new SceneObject("room").With<Backdrop>(), new SceneObject("place").With<Filled>(filled => filled.Fill = fill)];

    sealed class Filled : Component
    {
        public Action<SceneObject> Fill = null!;
        protected override void OnStart() => Fill(Object);
    }
}
