/*
 * Fills a Quads between Start and Finish with the running canvases of one camera, in the order of
 * Canvas.All. The private Paint walks down each tree, an object before its children, so that later
 * things cover earlier ones. Alpha and Frame in the Quads are handed down that way.
 */
namespace Engine;

/// <summary>Goes through a canvas from back to front and has everything that is seen painted.</summary>
public static class InterfacePainter
{
    public static void Paint(Camera camera, Quads quads)
    {
        quads.Start();
        var view = new FlatView(camera);
        var (corner, size) = camera.Area;
        quads.Area = size;
        for (var i = 0; i < Canvas.All.Count; i++)
            if (Canvas.All[i] is { Running: true } canvas && canvas.Camera == camera)
            {
                quads.Alpha = 1;
                quads.Frame = new(corner, corner + size);
                Paint(canvas.Object, view, quads);
            }
        quads.Finish();
    }

    static void Paint(SceneObject thing, in FlatView view, Quads quads)
    {
        if (!thing.Active || thing.Destroyed) return;
        // Kept to be put back at the end, so that siblings don't inherit this object's groups and
        // masks.
        var (alpha, frame) = (quads.Alpha, quads.Frame);
        var components = thing.Components;
        // Groups come before any graphic, so their order among the components doesn't matter. They
        // multiply: 0.5 within 0.5 leaves 0.25.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Group { Running: true } group) quads.Alpha *= Math.Clamp(group.Alpha, 0, 1);
        if (quads.Alpha > 0.002f)
        {
            for (var i = 0; i < components.Count; i++)
                switch (components[i])
                {
                    case Graphic { Running: true } graphic:
                        quads.Place = view.PlaceOf(thing);
                        // StandsStill also remembers the current place for the next picture, so it
                        // must be asked just once per painting.
                        quads.Still = graphic.StandsStill();
                        try { graphic.Paint(quads); }
                        catch (Exception fault) { Stage.Blame(graphic, "while it is painted", fault); }
                        break;
                    case Visual { Running: true } visual: quads.Add(visual); break;
                }
            // Masks come after the object's own graphics, so they clip its children but not
            // itself.
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Mask { Running: true } && thing.Rectangle is { } rectangle) quads.Frame = frame.And(view.BoundsOf(rectangle));
            if (!quads.Frame.Empty)
                foreach (var child in thing.ChildSpan) Paint(child, view, quads);
        }
        quads.Alpha = alpha;
        quads.Frame = frame;
    }
}
