/*
 * Shows a single hand with five decorated nails under the salon's light. A girl is made only for
 * her skeleton: her own parts are removed, the hand and nails are hung on her bones, and
 * RestingHand gets the wrist. Looking then holds the main camera at a given spot. The settings
 * LOOK, SKIN and SHAPES vary the view, the skin colour and the nails.
 */
using Game;

namespace Robot;

/// <summary>The hand of the nail salon from close by.</summary>
static class NailHands
{
    [Scene("gallery/nail hand")]
    static IEnumerable<SceneObject> Hand()
    {
        yield return new SceneObject("Main") { Tag = Camera.MainTag }.With<Camera>(camera => (camera.FieldOfView, camera.Near, camera.Background) = (24, 0.02f, Color.Hex("#BFA6EE")));
        // Five numbers: x and z of the point looked at and the distance, all in thousandths, then
        // the two camera angles. Looking reads all five.
        var look = (Told.Of("LOOK") ?? "5,52,300,75,0").Split(',').Select(float.Parse).ToArray();
        var eye = new SceneObject("Eye").With<StageLight>(NailSceneManager.Light);
        yield return eye;
        var girl = Girl.Make("nailsalon");
        girl.Get<FloorShadow>()!.Destroy();
        // Clears away her own meshes so that only the hand is drawn; the bones stay for the new
        // meshes to hang on.
        foreach (var part in girl.GetAll<SkinnedRenderer>(inactive: true)) part.Object.Destroy();
        var model = Resources.Load<Model>("nail_hand_001")!;
        foreach (var mesh in model.Meshes) girl.Add(model.Show(mesh, girl));
        girl.Find("hand")!.Get<SkinnedRenderer>()!.Material!.Color = ShapingRoleData.mSkinColor[int.Parse(Told.Of("SKIN") ?? "1")];
        // The nails sit on bones of their own, which the hand brings along.
        girl.Add(new SceneObject("mounts"));
        // A bone is used only if its parent is already on the girl, so parents have to come before
        // their children in the list. One she has is just moved to the hand's place for it; one
        // she lacks is created under its parent.
        foreach (var bone in model.Skeleton)
            if (bone.Parent >= 0 && girl.Find(model.Skeleton[bone.Parent].Name) is { } parent)
            {
                if (girl.Find(bone.Name) is not { } mount) parent.Add(mount = new SceneObject(bone.Name));
                mount.LocalPosition = bone.Place;
            }
        // One letter for each finger, so at least five are needed. The last letter of the default
        // gives nail/shape/nail_a_05.
        var shapes = Told.Of("SHAPES") ?? "dddda";
        for (var finger = 1; finger <= 5; finger++)
        {
            var nail = Resources.Load<Model>($"nail/shape/nail_{shapes[finger - 1]}_{finger:D2}")!;
            var shown = nail.Show(nail.Meshes[0], girl);
            girl.Add(shown);
            var renderer = shown.Get<SkinnedRenderer>()!;
            var polish = renderer.Material!;
            // The first finger keeps the texture its model brings. The third gets a sticker, and
            // the second, fourth and fifth get colours 005, 007 and 008.
            if (finger > 1) polish.MainTexture = Resources.Load<Picture>(finger == 3 ? "nail/sticker/sticker_001" : $"nail/nailcolor/nailcolor_{finger + 3:D3}");
            // Copied after the polish is finished, so both carry its settings and differ only in
            // what is set below. The second nail gets the pattern over its polish, the fourth the
            // stones; the others use neither.
            var (pattern, stones) = (polish.Copy(), polish.Copy());
            pattern.MainTexture = Resources.Load<Picture>("nail/pattern/pattern_002");
            stones.MainTexture = Resources.Load<Picture>("nail/rhinestones/rhinestones_001");
            stones.Set("_Stones", 1f);
            if (finger is 2 or 4) renderer.Materials = [polish, finger == 2 ? pattern : stones];
        }
        // The girl enters the scene as a child of this object, so she is not yielded by herself.
        // The wrist must be on her by now.
        var place = new SceneObject("Place", girl).With<RestingHand>(resting => resting.Hand = girl.Find(RestingHand.Wrist)!);
        yield return place;
        eye.With<Looking>(looking => looking.Look = look);
    }

    sealed class Looking : Component
    {
        public float[] Look = [];

        /// <summary>
        /// Runs late in the frame, so this view stands whatever moved the camera in the ordinary
        /// update.
        /// </summary>
        protected override void OnLateUpdate()
        {
            var camera = Camera.Main!.Object;
            // The angles come first, because Forward in the next line depends on them. With the
            // default view the camera stands 0.3 back from the point (0.005, 0, 0.052).
            camera.LocalAngles = new(Look[3], Look[4], 0);
            camera.LocalPosition = new Vector3(Look[0], 0, Look[1]) / 1000 - camera.Forward * Look[2] / 1000;
        }
    }
}
