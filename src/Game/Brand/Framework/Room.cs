using System.Reflection;

namespace Game;

/// <summary>What she gets better at. Some rooms train nothing.</summary>
public enum SkillTrack { Style, Fitness, Dance, None }

/// <summary>What helps her in her next show. Each show uses it up.</summary>
[Flags]
public enum Readiness { None, Trained = 1, Healthy = 2, Rosy = 4 }

/// <summary>All that the rest of the game must know of a room. It stands beside the room's scene: a static field, found by its type.</summary>
public sealed record Room(VimoSceneID Id, string Scene)
{
    /// <summary>Its house in the town.</summary>
    public TownHouse? House { get; init; }

    /// <summary>What the publisher calls it.</summary>
    public required string Told { get; init; }

    /// <summary>The tune that is played there. Most rooms share one; null for rooms that see to it themselves.</summary>
    public VimoAudioID? Music { get; init; } = VimoAudioID.Bgm_Activities;

    /// <summary>A tune of its own, in place of the shared one.</summary>
    public string? Tune { get; init; }

    public SkillTrack Trains { get; init; } = SkillTrack.None;

    /// <summary>What her star here does for her next show. Once she has given some shows, her first star in each such room also wins her gold in the
    /// next one.</summary>
    public Readiness Readies { get; init; }

    /// <summary>Above 0 for rooms where she gets ready for a show: she thinks of them when she is done elsewhere, of low numbers sooner.</summary>
    public int Thought { get; init; }

    /// <summary>True if the curtain stays closed until the room says that it is ready.</summary>
    public bool GetsReady { get; init; }

    /// <summary>The module that comes and goes with it.</summary>
    public Type? Module { get; init; }

    public static readonly IReadOnlyList<Room> All =
    [
        .. typeof(Room).Assembly.GetTypes().SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => field.FieldType == typeof(Room)).Select(field => (Room)field.GetValue(null)!).OrderBy(room => room.Id)
    ];

    public static Room? Of(VimoSceneID id) => All.FirstOrDefault(room => room.Id == id);
}
