/*
 * Builds a scrolling grid of pictures beside a bowl, with an empty "Lifted" object above both.
 * Each item carries Pulled, which decides at the start of a drag whether the finger scrolls or
 * lifts, and keeps to that until the drag ends. A scrolling drag is passed on to the ScrollView; a
 * lifted item moves under Lifted, follows the pointer and, once let go, stays in the bowl or flies
 * back to its old place in the list.
 */
namespace Robot;

/// <summary>A list whose items can be pulled out: along the list a finger scrolls, across it lifts an item, which flies back when
/// it is dropped beside the bowl.</summary>
static class PullList
{
    [Scene("gallery/list")]
    static IEnumerable<SceneObject> Build()
    {
        // Comes last on the canvas and outside the list's mask, so a lifted item is drawn over
        // everything and is not cut off at the list's edge.
        var lifted = new SceneObject("Lifted").With<Rectangle>();
        var bowl = Parts.Picture("UI/panel_sky", 300, 300, 28).At(-250, 0);
        var content = new SceneObject("Content").With<Rectangle>(part =>
        {
            part.Pivot = new(0.5f, 1);
            part.PinTo(0.5f, 1).Size = new(150, 100);
        }).With<Grid>(grid => (grid.Cell, grid.Spacing, grid.Padding, grid.Rule, grid.Fits) = (new(130), new(10), new(10, 10, 10, 10), GridRule.FixedColumns, true));
        foreach (var name in (string[])["coin", "star", "trophy_gold", "lock", "emblem_bottle", "emblem_camera", "emblem_dress", "emblem_lotus", "emblem_sun", "hand"])
            content.Add(Parts.Picture("UI/cell", 130, 130, 0, image => image.Object.Name = name).With<Pulled>(item => (item.Lifted, item.Bowl) = (lifted, bowl))
                .Add(Parts.Picture("UI/" + name, 90, 90, more: image => image.KeepsAspect = true)));

        yield return Canvas.Build("UI", 10, new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#FFE9DC")),
            bowl,
            new SceneObject("List").At(-110, 0).With<Rectangle>(part => part.PinTo(1, 0.5f).Size = new(150, 640)).With<Image>(image => image.Color = Color.Hex("#F2D5CB")).With<Mask>()
                .With<ScrollView>(view => (view.Content, view.Horizontal) = (content, false)).Add(content),
            lifted);
    }

    sealed class Pulled : Component, IDragHandler
    {
        public SceneObject Lifted = null!, Bowl = null!;

        SceneObject list = null!;
        ScrollView view = null!;
        /// <summary>
        /// The item's index in the list before it was lifted, kept while it lies in the bowl.
        /// </summary>
        int place;
        bool scrolls;

        /// <summary>
        /// Remembers list and view while the item still hangs in them, because neither can be found
        /// from its parents once it is under Lifted.
        /// </summary>
        protected override void OnStart() => (list, view) = (Object.Parent!, Object.GetAbove<ScrollView>()!);

        void IDragHandler.OnDragBegun(PointerEvent pointer)
        {
            var way = pointer.Position - pointer.Start;
            // A way of (10, 30) scrolls and (30, 10) lifts, as does an equal one. An item outside
            // the list is always lifted, since there is nothing to scroll there.
            scrolls = Object.Parent == list && MathF.Abs(way.Y) > MathF.Abs(way.X);
            if (scrolls)
            {
                view.OnDragBegun(pointer);
                return;
            }
            // Only an item that leaves the list notes its place; one taken from the bowl keeps the
            // index it had.
            if (Object.Parent == list) place = Object.SiblingIndex;
            // Ends tweens still running from the last drop, which would otherwise work against the
            // new scale.
            Tweens.Cancel(Object);
            Object.SetParent(Lifted);
            Object.ScaleTo(1.15f, 0.1f);
        }

        void IDragHandler.OnDragged(PointerEvent pointer)
        {
            if (scrolls) view.OnDragged(pointer);
            else Object.Position = pointer.World;
        }

        void IDragHandler.OnDragEnded(PointerEvent pointer)
        {
            if (scrolls) view.OnDragEnded(pointer);
            else StartRoutine(Settle());
        }

        IEnumerator Settle()
        {
            Object.ScaleTo(1, 0.2f);
            // The bowl's bounds are in its own coordinates, so the item's position is converted
            // first. Inside them the item simply stays where it was dropped, under Lifted.
            if (Bowl.Rectangle!.Bounds.Contains(new(Bowl.ToLocal(Object.Position).X, Bowl.ToLocal(Object.Position).Y))) yield break;
            // Holds touches off until the routine ends, so nobody can catch the item while it
            // flies.
            using var quiet = TouchLock.Hold(this);
            yield return Object.MoveToWorld(list.Parent!.Position, 0.25f).With(Ease.OutCubic);
            Object.SetParent(list);
            // The index counts among the list's children, so it can be set only after the item is
            // one of them again.
            Object.SiblingIndex = place;
        }
    }
}
