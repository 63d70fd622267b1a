namespace Game;

/// <summary>The flight that a move is remembered for, in seconds from the move's beginning, and how high her hips come.</summary>
readonly record struct HighFlight(float Up, float Down, float Top)
{
    /// <summary>How high her hips are when she stands, and at least when she flies.</summary>
    const float Standing = 0.8f, High = 0.95f;

    const float Great = 1.4f;

    /// <summary>So high that everybody holds their breath.</summary>
    public bool IsGreat => Top >= Great;

    /// <summary>The highest flight of a movement near the moment at which the hall cheers. Null when she stays on the ground.</summary>
    public static HighFlight? Of(Clip? clip, float cheer)
    {
        if (clip?.Tracks.FirstOrDefault(track => track.Places.Length > 1)?.Places is not { } hips) return null;
        int from = Math.Clamp(Frame(cheer - 1.2f), 0, hips.Length - 1), to = Math.Clamp(Frame(cheer + 0.3f), from, hips.Length - 1), top = from;
        for (var i = from; i <= to; i++)
            if (hips[i].Y > hips[top].Y) top = i;
        if (hips[top].Y < High) return null;
        int up = top, down = top;
        while (up > 0 && hips[up].Y > Standing) up--;
        while (down < hips.Length - 1 && hips[down].Y > Standing) down++;
        return new(up / (float)Clip.FramesPerSecond, down / (float)Clip.FramesPerSecond, hips[top].Y);

        static int Frame(float seconds) => (int)(seconds * Clip.FramesPerSecond);
    }
}
