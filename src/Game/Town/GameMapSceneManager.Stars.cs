namespace Game;

// Stars that she has won since her last visit fly from their houses to the others.
public sealed partial class GameMapSceneManager
{
    const float Flight = 1.5f;
    const int Places = StarPlate.Places;

    int Flying => progressData.SceneFinishStar.Count;

    /// <summary>Counts her stars: those still on their way to the plate are hers already. The next contest is open to her with or without
    /// them.</summary>
    void CountStars()
    {
        recordStateModel.maxStar = Places;
        recordStateModel.currentStar = Math.Clamp(recordStateModel.currentStar, Math.Min(Flying, Places), Places);
    }

    /// <summary>Shows her stars on the plate. The places of those still on their way are empty.</summary>
    void InitStarProcess() => plate.ShowStars(Math.Max(0, recordStateModel.currentStar - Flying), recordStateModel.maxStar);

    IEnumerator ReplayStars()
    {
        var houses = progressData.SceneFinishStar;
        if (houses.Count > 0)
        {
            foreach (var scene in houses) Fly(GetMapBuilding(scene)?.Object ?? view.Scroll.Content);
            yield return Wait.Seconds(Flight);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
            progressData.CleanSceneFinishStar();
            plate.Land(recordStateModel.currentStar, recordStateModel.maxStar);
            girl.Cheer();
        }
        progressData.originStar = recordStateModel.currentStar;
    }

    /// <summary>Her stars fly into the arena before her, one after the other, for her show will use them up.</summary>
    void SendStars(SceneObject dome)
    {
        const float flight = 0.6f, between = 0.13f;
        foreach (var (i, place) in plate.TakeStars().Index())
        {
            var star = Kit.Icon("UI/star", 58);
            Object.Add(star);
            var from = star.Position = place.Position;
            Tweens.Value(star, 0, 1, flight, way =>
            {
                star.Position = Vector3.Lerp(from, dome.Position, way) + new Vector3(0, 1.6f * Motions.Hop(way), 0);
                star.LocalScale = new(1 + 0.7f * Motions.Hop(way) - 0.5f * way);
                star.LocalAngles = new(0, 0, -360 * way);
            }).With(Ease.InOutQuad).After(i * between).Then(() =>
            {
                Joy.At(star, JoyStep.Touch);
                VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
                star.Destroy();
            });
        }
    }

    [Template("MapStar")]
    static SceneObject MapStar() => new SceneObject("MapStar", Kit.Icon("UI/rays", 190), Kit.Icon("UI/star", 96));

    /// <summary>A star comes out of a house's roof and flies in a bow to its place. The town moves meanwhile, so it leaves from where the
    /// house is now.</summary>
    void Fly(SceneObject house)
    {
        var star = VimoLoad.Instantiate("MapStar", Object)!;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        Joy.At(house, JoyStep.Chosen);
        var above = new Vector3(0, 0.9f, 0);
        var rays = star.Children[0].Get<Image>()!;
        Tweens.Value(star, 0, 1, Flight, time =>
        {
            var pop = Ease.OutBack.At(Math.Min(time / 0.27f, 1));
            var way = Ease.InOutQuad.At(Math.Clamp((time - 0.3f) / 0.7f, 0, 1));
            rays.Alpha = 1 - way;
            var bow = new Vector3(1.8f, 0.5f, 0) * (4 * way * (1 - way));
            star.Position = Vector3.Lerp(house.Position + above * pop, plate.m_StarTarget.Position, way) + bow;
            star.LocalScale = new(pop * float.Lerp(1, 0.6f, way));
            star.Children[1].LocalAngles = new(0, 0, -360 * way);
        }).Then(star.Destroy);
    }
}
