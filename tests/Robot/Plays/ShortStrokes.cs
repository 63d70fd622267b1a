using Game;

namespace Robot;

/// <summary>As a child of five plays: she taps tools, dabs, rubs for half a second and lets go, and lands beside what she means. All of it
/// counts.</summary>
static class ShortStrokes
{
    static readonly Random finger = new(5);

    /// <summary>Where a place on somebody is seen.</summary>
    static Vector2 Seen(Vector3 place) => Camera.Main!.ToScreen(place) is var seen ? new(seen.X, seen.Y) : default;

    /// <summary>Some strokes round a place that may move, each half a second long at most.</summary>
    static void Rub(Player player, int strokes, Func<Vector2> place, Func<bool>? done = null, float beside = 24)
    {
        Vector2 Somewhere() => place() + new Vector2(finger.NextSingle() - 0.5f, finger.NextSingle() - 0.5f) * 2 * beside * Canvas.PixelsPerUnit;
        for (var stroke = 0; stroke < strokes && done?.Invoke() != true; stroke++)
        {
            Input.Press(Somewhere());
            player.Step();
            for (var way = finger.Next(4); way > 0; way--)
            {
                var (from, to) = (Input.Position, Somewhere());
                for (var i = 1; i <= 4; i++)
                {
                    Input.Move(Vector2.Lerp(from, to, i / 4f));
                    player.Step();
                }
            }
            Input.Release();
            player.Wait(0.1f + 0.3f * finger.NextSingle());
        }
    }

    [Story("short strokes", After = "first start")]
    static void MakeUp(Player player)
    {
        player.GoFromTheTown("Makeup", "Makeup");
        player.Wait(2.5f);
        var her = VimoRoot.GetInstance<VimoRoleControl>().CurRole!;
        var turned = her.Object.Parent!;
        Vector2 On(FaceSpot spot) => Seen(MakeupPaintingTip.PlaceOf(her, spot.Middle));
        var cheek = MakeupData.SpotsOf(VimoMakeupCategory.Cheek)[0];

        Rub(player, 18, () => On(cheek), beside: 90);
        player.Photograph("rubbed without a tool");
        Player.Expect(MathF.Abs(MathF.IEEERemainder(turned.LocalAngles.Y, 360)) < MakeupData.MostTurned, "She has turned away.");
        player.Wait(1.6f);
        player.Photograph("she looks again");
        Player.Expect(MathF.Abs(MathF.IEEERemainder(turned.LocalAngles.Y, 360)) < 1, "She doesn't look at us again.");

        player.Tap("Lipstick");
        player.See("Lipstick_001");
        player.Wait(1);
        player.Tap("Lipstick_001");
        player.Wait(0.9f);
        player.Photograph("a tapped lipstick waits");
        player.Wait(0.9f);
        player.Photograph("a hand shows where");
        var control = Scenes.FindParts<MakeupNewControl>().First();
        Rub(player, 6, () => On(MakeupData.SpotsOf(VimoMakeupCategory.Lipstick)[0]) + new Vector2(40, -10));
        player.Photograph("rubbed beside her lips");
        Player.Expect(control.MakeupHistory.Count == 1, "Strokes beside her lips leave nothing.");
        player.Wait(1);
        player.Photograph("glad of it");
        player.WaitUntil("it is home again", () => HandTool.AtWork == null, within: 15);
        // Rubbed again, it comes by itself.
        Rub(player, 3, () => On(MakeupData.SpotsOf(VimoMakeupCategory.Lipstick)[0]));
        Player.Expect(HandTool.AtWork is { Object.Name: "Lipstick_001" }, "Who rubs her lips gets no lipstick.");
        player.Photograph("called by rubbing");
        player.Tap("Cheek");
        player.Wait(1);
        player.Photograph("another tab");
        // One tap on one cheek, and both are red.
        player.Tap("Cheek_001");
        player.Wait(1.2f);
        player.TapAt(On(cheek));
        player.Wait(1);
        player.Photograph("one tap");
        var layer = control.MakeupData.GetCategoryData(VimoMakeupCategory.Cheek)!.PaintLayer;
        var sheet = (Picture)her.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.GetTexture(control.MakeupData.GetMaterialProperty(layer))!;
        // Her lips lie between them.
        bool IsRed(float from, float to) => Enumerable.Range(0, sheet.Pixels.Length).Any(i => sheet.Pixels[i] >> 24 > 60 && i % sheet.Width / (float)sheet.Width is var u && u > from && u < to);
        Player.Expect(IsRed(0.25f, 0.42f) && IsRed(0.70f, 0.87f), "A tap on one cheek leaves the other pale.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    [Story("short strokes in the spa", After = "first start")]
    static void Spa(Player player)
    {
        player.GoFromTheTown("Spa", "Spa");
        player.Wait(2);
        var her = SpaData.Instance.m_CharacterControl;
        Vector2 Face() => Seen(her.HeadBone.ToWorld(new(0, 0.1f, 0.1f)));
        player.Tap("cleanser");
        player.Wait(1);
        player.Photograph("a tapped sponge waits");
        player.Wait(1);
        player.Photograph("a ghost shows how");
        // She rubs cheeks and nose, never along the towel.
        Rub(player, 8, Face, beside: 70);
        player.Photograph("foam by short strokes");
        var nozzle = player.See("Nozzle").Get<GameSpaNozzleItemView>()!;
        Rub(player, 22, Face, () => nozzle.Shown, beside: 70);
        Player.Expect(nozzle.Shown, "Thirty strokes don't foam her face.");
        player.Wait(1);
        Rub(player, 4, Face, beside: 90);
        player.Photograph("every finger is the shower");
        Rub(player, 40, Face, () => her.finishList.Count > 0, beside: 90);
        player.Wait(2);
        Player.Expect(her.finishList.Count > 0, "Forty strokes don't rinse her face.");

        player.Reach("mask");
        Rub(player, 30, Face, () => SpaData.Instance.m_PaintPosList.Count == 0, beside: 70);
        player.Wait(0.6f);
        player.Tap("cucumber1");
        player.Wait(1);
        player.Tap("cucumber2");
        player.Wait(1.2f);
        player.Photograph("cucumber by two taps");
        Player.Expect(SpaData.Instance.InCucumberFinished, "A tap brings no cucumber.");

        player.Tap("Pouch");
        player.Reach("pouch");
        Rub(player, 25, Face, () => her.finishList.Contains(SpaCategory.Pouch), beside: 70);
        Player.Expect(her.finishList.Contains(SpaCategory.Pouch), "Twenty-five strokes with the cold stone don't help her eyes.");
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    [Story("short strokes at the doctor's", After = "first start")]
    static void Doctor(Player player)
    {
        player.GoFromTheTown("Clinic", "Clinic");
        player.Reach("Spray");
        player.Wait(1);
        var visit = VimoRoot.GetInstance<VimoClinicData>();
        Vector2 Sore(GameClinicItemId tool) => Scenes.FindParts<ClinicSickItemView>().Find(spot => spot.itemId == tool && !spot.Destroyed)?.OnScreen ?? Input.Position;
        player.Tap("Cotton");
        player.Wait(1);
        player.Tap("Spray");
        player.Wait(1);
        player.Photograph("a tapped spray waits");
        Player.Expect(Scenes.FindParts<ClinicSceneManager>().First().clinicModel.Animation.m_AniData is ClinicAnimationData { m_PoseEnable: false }, "She doesn't keep still for the second tool.");
        Rub(player, 25, () => Sore(GameClinicItemId.Spray) + new Vector2(50, 0), () => visit.GetClinicItemState(GameClinicItemId.Spray));
        Player.Expect(visit.GetClinicItemState(GameClinicItemId.Spray), "Touches beside a bruise don't help it.");
        player.Wait(1);
        // Its ouchie is rubbed, and the cotton comes.
        Rub(player, 25, () => Sore(GameClinicItemId.Cotton), () => visit.GetClinicItemState(GameClinicItemId.Cotton));
        Player.Expect(visit.GetClinicItemState(GameClinicItemId.Cotton), "Who rubs a scratch gets no cotton.");
        player.Photograph("two tools are done");
        player.Wait(1);
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    [Story("short strokes at the hairdresser's", After = "first start")]
    static void Hair(Player player)
    {
        player.GoFromTheTown("Hairsalon", "HairSalon");
        player.Wait(2.5f);
        var head = VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Body.GetBone(VimoRoleBoneID.Head)!;
        Vector2 Crown() => Seen(head.ToWorld(new(0, 0.2f, 0)));
        player.Tap("shampoo");
        player.Wait(1);
        player.Photograph("tapped shampoo waits");
        Rub(player, 5, Crown, beside: 110);
        player.Photograph("foam grows");
        for (var (i, last) = (0, ""); i < 3; i++)
        {
            var tool = Player.Find("shampoo").Concat(Player.Find("shower")).Concat(Player.Find("dryer")).FirstOrDefault()?.Name ?? "";
            if (tool == last) break;
            last = tool;
            player.Say($"rubs with {tool}");
            Rub(player, 80, Crown, () => !Player.Find(tool).Any(), beside: 110);
            player.Wait(1.5f);
        }
        player.Reach("hairsalon_shape_005", within: 5);
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }
}
