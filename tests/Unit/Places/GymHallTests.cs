using Game.Places;

namespace Tests.Places;

public sealed class GymHallTests
{
    /// <summary>Her movements take hold of things at these places; hall and beach must put them there, whatever set she chose.</summary>
    [Theory]
    [InlineData("Floor", "floor mat", 0, 0, 0)]
    [InlineData("Beam", "BalanceParent/balance/beam", 0, 0.932, 0)]
    [InlineData("Bars", "unevenbar/low", 0, 1.45, -0.8)]
    [InlineData("Bars", "unevenbar/high", 0, 2.2, 0.8)]
    [InlineData("Vault", "vaulting/board", 11.25, 0.16, 0)]
    [InlineData("Vault", "vaulting/table", 12.15, 1.05, 0)]
    public void What_she_uses_is_where_her_hands_and_feet_go(string view, string path, float x, float y, float z)
    {
        foreach (var set in (string[])["gym_stage_001", "gym_stage_002", "gym_stage_003", "gym_stage_004", "beach_stage_001", "beach_stage_002", "beach_stage_003", "beach_stage_004"])
        {
            var floor = Build("Contest_Scene/" + set);
            ((View)typeof(View).GetField(view)!.GetValue(null)!).Place(floor);
            var thing = floor.FindPath(path);
            Assert.NotNull(thing);
            if (path.Contains('/')) Assert.Equal(Vector3.Zero, thing.LocalPosition);

            // Rails have corners only at their ends, and the board is meant at one place of its slope.
            var (top, reach) = (float.MinValue, path.Contains("unevenbar") ? 1.3f : path.Contains("board") ? 0.08f : 0.7f);
            foreach (var local in thing.Get<MeshRenderer>()!.Mesh!.Positions)
                if (thing.ToWorld(local) is var at && MathF.Abs(at.X - x) < reach && MathF.Abs(at.Z - z) < 0.6f) top = MathF.Max(top, at.Y);
            // A rail is held round its middle.
            Assert.InRange(top - y, -0.012f, path.Contains("unevenbar") ? 0.06f : 0.012f);
        }
    }

    [Fact]
    public void Every_piece_she_can_choose_can_be_built()
    {
        for (var set = 1; set <= 4; set++)
            foreach (var piece in (string[])["wall", "ornament", "stage", "roof"])
                Assert.NotEmpty(Build($"Contest_Scene/gym_{piece}_{set:D3}").GetAll<MeshRenderer>());
    }

    /// <summary>Others hang the competitors' flags into it.</summary>
    [Fact]
    public void Each_place_of_the_flags_panel_has_its_flag() =>
        Assert.All(GymHall.Flags().Children, place => Assert.NotNull(place.FindPath("flag_001")?.Get<MeshRenderer>()));

    static SceneObject Build(string path)
    {
        Templates.RegisterAll(typeof(GymHall).Assembly);
        return Resources.Load<Template>(path)!.Build();
    }
}
