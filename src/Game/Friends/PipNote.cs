namespace Game;

/// <summary>Pip with a bubble, to tell how things stand: that nothing is here yet, that it is on its way, that there is no connection. Buttons lead
/// on.</summary>
public static class PipNote
{
    public static SceneObject Build(PipManner manner, string text, params ReadOnlySpan<SceneObject> buttons)
    {
        var pip = Pip.Build(190, manner).At(-180, -30);
        var note = new SceneObject("Note", Kit.Icon("UI/shadow", 190).At(-180, -168), pip, Kit.Bubble(text, 400, 148, "left", 30).At(132, 84));
        if (manner == PipManner.Sleeps) note.Add(Dreams().At(-250, 128));
        for (var i = 0; i < buttons.Length; i++) note.Add(buttons[i].At(132 + (i - (buttons.Length - 1) / 2f) * 230, -62));
        return note;
    }

    static SceneObject Dreams()
    {
        var dreams = new SceneObject("Dreams");
        for (var i = 0; i < 3; i++)
        {
            var letter = Kit.Label("Z", Hue.Violet, 54 - i * 13, 70, 70).At(i * 22, -i * 38);
            dreams.Add(letter);
            letter.GrowFrom(0.8f, 1.1f).With(Ease.InOutSine).After(i * 0.3f).BackAndForth();
        }
        return dreams;
    }
}
