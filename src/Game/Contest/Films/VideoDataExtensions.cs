namespace Game;

/// <summary>Counts the fans that a film has by now.</summary>
public static class VideoDataExtensions
{
    /// <summary>A film finds its fans by and by, most of them at first.</summary>
    public static int GetFansNum(this LikesBase likeBase)
    {
        var hours = Math.Max((DateTime.Now - SavedAt(likeBase)).TotalHours, 0);
        return likeBase.baseLikeNum + (int)(MathF.Pow((float)hours, 0.25f) * likeBase.baseFactore);
    }

    /// <summary>When the film was saved. One that doesn't say so counts as very old.</summary>
    static DateTime SavedAt(LikesBase likeBase)
    {
        try { return VXTool.StringConverToDateTime(likeBase.savetime); }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentOutOfRangeException) { return DateTime.UnixEpoch; }
    }
}
