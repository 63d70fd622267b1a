namespace Game;

public static class VideoDataExtensions
{
    /// A film finds its fans by and by, most of them at first.
    public static int GetFansNum(this LikesBase likeBase)
    {
        var hours = Math.Max((DateTime.Now - VXTool.StringConverToDateTime(likeBase.savetime)).TotalHours, 0);
        return likeBase.baseLikeNum + (int)(MathF.Pow((float)hours, 0.25f) * likeBase.baseFactore);
    }
}
