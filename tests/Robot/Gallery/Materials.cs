/*
 * Lines up six dolls from one model and gives each a different change of material. Build dresses
 * the model's hair in stripes, builds the dolls and hands each to Change, which picks the effect
 * by the doll's number and reaches the parts by name. Dye and Stripes supply the hair settings and
 * the small striped textures.
 */
namespace Robot;

/// <summary>What materials can do, on six dolls: hair in another colour, paint on the face, a second material on top, dissolving
/// and its reverse, and being half there.</summary>
static class Materials
{
    [Scene("gallery/materials")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.95f, 5.4f), 26);
        yield return new SceneObject("room").With<Backdrop>();
        var model = Doll.Make(48);
        // Set on the model before the loop, so that all six dolls start with the same striped
        // hair. The later changes go through the renderers of a single doll.
        model.MaterialOf("hair").MainTexture = Stripes(Color.Hex("#8A5636"), Color.Hex("#6E4028"));
        for (var i = 0; i < 6; i++)
        {
            // Runs from x = 1.55 for doll 0 to -1.55 for doll 5, so the row is centred.
            var doll = model.Build().At(1.55f - i * 0.62f, 0);
            doll.Name = $"doll {i}";
            Doll.Stand(doll, 75);
            doll.Add<FloorShadow>();
            Change(i, name => doll.Find(name)!.Get<SkinnedRenderer>()!, doll);
            yield return doll;
        }
    }

    static void Change(int i, Func<string, SkinnedRenderer> part, SceneObject doll)
    {
        var paint = Stripes(Color.Clear, Color.Hex("#FFFFFFB0"));
        switch (i)
        {
            case 0:
                Dye(part("hair").Material!, Color.Hex("#FF00C8"), 1, 0.1f, 2, 0.5f, 3);
                break;
            case 1:
                // Same figures as for doll 0 with another hue, so the two can be compared. This
                // doll also gets stripes on the face and full cheeks.
                Dye(part("hair").Material!, Color.Hex("#0068FF"), 1, 0.1f, 2, 0.5f, 3);
                part("face").Material!.Set("_LayerTex1", Stripes(Color.Clear, Color.Hex("#E8408F60")));
                part("face").SetShape("cheeks", 100);
                break;
            case 2:
                // The old materials stay in front and the cloth is added last, so the stripes lie
                // over the leotard instead of replacing it.
                part("leotard").Materials = [.. part("leotard").Materials, new Material("cloth") { MainTexture = paint }];
                break;
            case 3 or 4:
                foreach (var one in doll.GetAll<SkinnedRenderer>(inactive: true))
                {
                    // Both dolls stop at the same cutoff. _Revert is 0 for doll 3 and 1 for doll
                    // 4, which shows dissolving and its reverse side by side. Inactive parts are
                    // included, so one that is shown later matches.
                    one.Material!.Set("_Cutoff", 0.5f);
                    one.Material.Set("_Revert", i - 3f);
                }
                break;
            case 5:
                foreach (var one in doll.GetAll<SkinnedRenderer>(inactive: true)) one.Material!.Color = one.Material.Color.WithAlpha(0.5f);
                break;
        }
    }

    /// <summary>
    /// Only sets values; the material's shader does the colouring. Five of the values are plain
    /// numbers in a row, so a swapped pair would go unnoticed by the compiler.
    /// </summary>
    static void Dye(Material hair, Color hue, float saturation, float more, float most, float light, float lighter)
    {
        hair.Set("_Hue", hue);
        hair.Set("_SaturRatio", saturation);
        hair.Set("_SaturAdd", more);
        hair.Set("_LightMax", most);
        hair.Set("_LightRatio", light);
        hair.Set("_LightAdd", lighter);
    }

    static Picture Stripes(Color one, Color other)
    {
        // The picture starts filled with the first colour, and bands four pixels wide are painted
        // over it: x 0 to 3 take the other colour, 4 to 7 keep the first, and so on across 128.
        var picture = new Picture(128, 8, one);
        for (var y = 0; y < 8; y++)
            for (var x = 0; x < 128; x++)
                if (x / 4 % 2 == 0) picture[x, y] = other.Packed;
        return picture;
    }
}
