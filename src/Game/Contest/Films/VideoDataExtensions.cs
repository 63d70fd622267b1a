namespace Game;

/// Counts the fans that a film has by now.
public static class VideoDataExtensions
{
    /// A film finds its fans by and by, most of them at first.
    public static int GetFansNum(this LikesBase likeBase)
    {
        var hours = Math.Max((DateTime.Now - SavedAt(likeBase)).TotalHours, 0);
        return likeBase.baseLikeNum + (int)(MathF.Pow((float)hours, 0.25f) * likeBase.baseFactore);
    }

    /// When the film was saved. One that doesn't say so counts as very old.
    static DateTime SavedAt(LikesBase likeBase)
    {
        try { return VXTool.StringConverToDateTime(likeBase.savetime); }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentOutOfRangeException) { return DateTime.UnixEpoch; }
    }
}
