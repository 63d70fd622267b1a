namespace Game;

public sealed partial class VimoStoryDialogManager
{
    /// <summary>True while only the speakers can be touched.</summary>
    public static bool isUseMask => Instance is { } manager && manager.m_Mask.Active;

    /// <summary>Lets two people speak in turn, line by line; who has no line left is silent. The action hears of each line before it is
    /// said.</summary>
    public static IEnumerator ShowChatDialog(VimoStoryDialogDataModel first, VimoStoryDialogDataModel second, Action<int, VimoStoryDialogDataModel, VimoStoryDialogItemControl>? beforeLine = null)
    {
        if (Instance is not { } manager) yield break;
        var (one, other) = (manager.Bring(first), manager.Bring(second));
        try
        {
            var arrival = manager.StartRoutine(one.Init());
            if (beforeLine == null) yield return other.Init();
            yield return arrival;
            for (var line = 0; line < Math.Max(first.contentTexts.Length, second.contentTexts.Length); line++)
            {
                beforeLine?.Invoke(line, first, one);
                yield return one.ControlShow(line);
                if (line == 0 && beforeLine != null) manager.StartRoutine(other.Init());
                beforeLine?.Invoke(line, second, other);
                yield return other.ControlShow(line);
            }
            manager.StartRoutine(one.OutAnimation());
            yield return other.OutAnimation();
        }
        finally
        {
            manager.Dismiss(one);
            manager.Dismiss(other);
        }
    }
}
