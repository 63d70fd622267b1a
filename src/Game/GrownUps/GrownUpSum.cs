using System.Globalization;

namespace Game;

/// <summary>Stands before what only a grown-up may say: a sum that no small child can do, another one each time. Digits need no language.</summary>
public sealed class GrownUpSum : CommonGenericPopup
{
    const string Path = "GamePopups/GrownUpSum";

    public Text sum = null!;
    public InputField answer = null!;

    int result;
    Action solved = () => { };
    Tween? no;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<GrownUpSum>("GrownUpSum", "txt_grownups", Hue.Violet, 560, 300, more: popup => popup.Object.Holding(
        Kit.Words("", 60, 270, 80, words => words.Align = new(1, 0.5f)).Is(out popup.sum).At(-100, 34),
        Kit.Field("", 140, mostLetters: 3).Is(out popup.answer).At(126, 34),
        Kit.GoButton("txt_ok", "SumDone").At(0, -70)));

    /// <summary>Asks a grown-up to do a sum. `then` only happens after the right answer.</summary>
    public static void Ask(Action then)
    {
        if (VimoMainController.ShowPopup<GrownUpSum>(Path, IModalMaskType.NonMasked) is { } popup) popup.solved = then;
    }

    protected override void Init()
    {
        var (one, other) = (Chance.Range(12, 20), Chance.Range(6, 10));
        result = one * other;
        sum.Content = string.Create(CultureInfo.InvariantCulture, $"{one} × {other} =");
        answer.Stays = true;
        answer.Begin();
        answer.Entered += Judge;
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "SumDone") Judge();
    }

    /// <summary>After a wrong answer the sum shakes its head, and she can type another one.</summary>
    void Judge()
    {
        // Some keyboards write digits of their own.
        var typed = answer.Value.Aggregate(0, (number, digit) => 10 * number + (int)char.GetNumericValue(digit));
        if (typed == result)
        {
            solved();
            CloseBtnClick();
            return;
        }
        answer.Value = "";
        answer.Begin();
        if (no is not { Over: false }) no = NotYetButton.Answer(sum.Object, answer.Object);
    }
}
