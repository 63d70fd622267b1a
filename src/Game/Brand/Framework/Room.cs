using System.Reflection;

namespace Game;

/// What she gets better at. Some rooms train nothing.
public enum SkillTrack { Style, Fitness, Dance, None }

/// What helps her in her next show. Each show uses it up.
[Flags]
public enum Readiness { None, Trained = 1, Healthy = 2, Rosy = 4 }

/// All that the rest of the game must know of a room. It stands beside the room's scene: a static field, found by its type.
public sealed record Room(VimoSceneID Id, string Scene)
{
    /// Its house in the town.
    public TownHouse? House { get; init; }

    /// What the publisher calls it.
    public required string Told { get; init; }

    /// The tune that is played there. Most rooms share one; null for rooms that see to it themselves.
    public VimoAudioID? Music { get; init; } = VimoAudioID.Bgm_Activities;

    /// A tune of its own, in place of the shared one.
    public string? Tune { get; init; }

    public SkillTrack Trains { get; init; } = SkillTrack.None;

    /// What her star here does for her next show. Once she has given some shows, her first star in each such room also wins her gold in the
    /// next one.
    public Readiness Readies { get; init; }

    /// Above 0 for rooms where she gets ready for a show: she thinks of them when she is done elsewhere, of low numbers sooner.
    public int Thought { get; init; }

    /// True if the curtain stays closed until the room says that it is ready.
    public bool GetsReady { get; init; }

    /// The module that comes and goes with it.
    public Type? Module { get; init; }

    public static readonly IReadOnlyList<Room> All =
    [
        .. typeof(Room).Assembly.GetTypes().SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => field.FieldType == typeof(Room)).Select(field => (Room)field.GetValue(null)!).OrderBy(room => room.Id)
    ];

    public static Room? Of(VimoSceneID id) => All.FirstOrDefault(room => room.Id == id);
}
