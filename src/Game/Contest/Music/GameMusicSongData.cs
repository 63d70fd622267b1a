/*
 * Holds the proposed songs as plain data and turns one into a MusicSongInfo for a given country.
 * Both the check for availability and the conversion rest on GetSongIdInCountry, where -1 means
 * that the country has no number.
 */
using System.Globalization;

namespace Game;

public sealed class GameMusicSongListData
{
    public List<GameMusicSongData> songs = [];
}

/// <summary>A song that the game proposes. Each country's shop has its own number for it.</summary>
public sealed class GameMusicSongData
{
    public string trackName = "", artist = "";
    public long artistId = -1;
    public string artwork = "";
    public Dictionary<string, long> trackIds = [];

    public long GetSongIdInCountry(string country)
    {
        // The code is tried as given, then in small and in capital letters: "US" also finds a
        // number stored under "us".
        foreach (var code in (ReadOnlySpan<string>)[country, country.ToLowerInvariant(), country.ToUpperInvariant()])
            if (trackIds.TryGetValue(code, out var id)) return id;
        return -1;
    }

    public bool isAvaliableInCountry(string country) => GetSongIdInCountry(country) > 0;

    public MusicSongInfo? ToSongInfo(string country)
    {
        var id = GetSongIdInCountry(country);
        if (id < 0) return null;
        // The invariant culture keeps the digits the same whatever language the device uses.
        var song = MusicSongInfo.Create(id.ToString(CultureInfo.InvariantCulture), isAppleMusic: true);
        song.Title = trackName;
        song.Artist = artist;
        return song;
    }

    public override string ToString() => $"[GameMusicSongData]: songName={trackName}, artist={artist}";
}
