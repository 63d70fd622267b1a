namespace Game.Places;

/// Three steps with a curtain behind them. The first place is in the middle, the second at +x, the third at -x.
static class Podium
{
    [Template("Places/Podium")]
    static SceneObject Steps() => Resources.Load<Model>("Places/podium")?.Build() ?? new SceneObject("podium");

    [Template("Prize/rank_1")] static SceneObject Gold() => Medal(1);
    [Template("Prize/rank_2")] static SceneObject Silver() => Medal(2);
    [Template("Prize/rank_3")] static SceneObject Bronze() => Medal(3);

    /// Hangs round the neck of whoever it is put under, as long as both play the clips of the same name.
    static SceneObject Medal(int rank)
    {
        var medal = Resources.Load<Model>($"Places/medal_{rank}")?.Build() ?? new SceneObject();
        medal.Name = $"rank_{rank}";
        return medal.With<ClipPlayer>(player =>
        {
            foreach (var name in (ReadOnlySpan<string>)["standby", "pose", "winning"])
                if (Resources.Load<Clip>("Motion/Prize/" + name) is { } clip) player.Add(clip);
            player.PlayOnWake = player.Clips.Count > 0 ? player.Clips[0].Name : null;
        });
    }
}
