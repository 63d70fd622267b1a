using System.Text;

namespace Engine;

/// <summary>One line that is typed by the player: her name. A tap begins it, Enter or a tap elsewhere ends it.</summary>
public sealed class InputField : Graphic, IClickHandler
{
    const float BlinkSeconds = 0.5f, CaretWidth = 3;

    static InputField? current;

    readonly List<Rune> letters = [];
    int caret;
    float blinked;

    /// <summary>The first key replaces all of it. A player who wants to write taps the field first, so only a second tap keeps the offered
    /// text.</summary>
    bool offered, tapped;

    /// <summary>What shows the letters, and what is there while there are none.</summary>
    public Text Label = null!;
    public SceneObject? Hint;

    /// <summary>In letters.</summary>
    public int MostLetters = int.MaxValue;

    /// <summary>Neither a tap elsewhere nor a key ends the typing: for places where there is nothing else to do. Escape goes to the card on
    /// which it lies, and so does Enter, unless somebody listens to `Entered`.</summary>
    public bool Stays;

    public Color CaretColor = Color.Hex("#FF5C93");

    public event Action<string>? Changed, Ended;

    /// <summary>She has finished with the Enter key.</summary>
    public event Action? Entered;

    public bool Editing => ReferenceEquals(current, this);

    public string Value
    {
        get => string.Concat(letters);
        set
        {
            offered = false;
            letters.Clear();
            foreach (var letter in value.EnumerateRunes()) Insert(letter);
            caret = letters.Count;
            Show();
        }
    }

    /// <summary>Offers a text that she can take as it is, or replace by typing.</summary>
    public void Offer(string value)
    {
        Value = value;
        (offered, tapped) = (value != "", false);
    }

    public void Begin()
    {
        if (Editing || !Running) return;
        if (current is { } other) other.End();
        current = this;
        caret = letters.Count;
        blinked = 0;
        Show();
    }

    public void End()
    {
        if (!Editing) return;
        current = null;
        Show();
        Ended?.Invoke(Value);
    }

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        Begin();
        if (offered && !tapped)
        {
            tapped = true;
            return;
        }
        offered = false;
        var x = Label.Object.ToLocal(pointer.World).X;
        caret = Enumerable.Range(0, letters.Count + 1).MinBy(letter => MathF.Abs(Label.PlaceOfLetter(letter).X - x));
        blinked = 0;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Show();
    }

    protected override void OnDisabled() => End();

    protected override void OnUpdate() => blinked += Clock.RealDelta;

    /// <summary>While something is typed, all keys belong to it, but for those that it leaves to its card; then this is true.</summary>
    internal static bool TakeKeys()
    {
        if (current is not { Running: true } field) return false;
        try { field.Follow(); }
        catch (Exception fault) { Log.Fault($"{field.Object.Name}, while it is typed in", fault); }
        return !field.Stays || !Input.WasReleased(Key.Back) && !Input.WasPressed(Key.Enter);
    }

    void Follow()
    {
        for (var i = 0; i < Input.Touches.Count && !Stays; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Begun } touch && !IsMine(HitTest.At(touch.Position)))
            {
                End();
                return;
            }

        var (count, was) = (letters.Count, caret);
        if (offered && (Input.Typed.Count > 0 || Input.Strikes(Key.Backspace) || Input.Strikes(Key.Delete)))
        {
            letters.Clear();
            caret = 0;
        }
        for (var i = 0; i < Input.Typed.Count; i++) Insert(Input.Typed[i]);
        if (Input.Strikes(Key.Backspace) && caret > 0) letters.RemoveAt(--caret);
        if (Input.Strikes(Key.Delete) && caret < letters.Count) letters.RemoveAt(caret);
        if (Input.Strikes(Key.Left)) caret = Math.Max(caret - 1, 0);
        if (Input.Strikes(Key.Right)) caret = Math.Min(caret + 1, letters.Count);
        if (Input.Strikes(Key.Home)) caret = 0;
        if (Input.Strikes(Key.End)) caret = letters.Count;
        if (caret != was || count != letters.Count)
        {
            blinked = 0;
            offered = false;
        }
        if (count != letters.Count || Input.Typed.Count > 0)
        {
            offered = false;
            Show();
            Changed?.Invoke(Value);
        }
        var entered = (!Stays || Entered != null) && Input.Answers(Key.Enter);
        if (!Stays && (entered || Input.WasPressed(Key.Tab) || Input.AnswersRelease(Key.Back))) End();
        if (entered) Entered?.Invoke();
    }

    bool IsMine(Graphic? hit)
    {
        for (var at = hit?.Object; at is not null; at = at.Parent)
            if (ReferenceEquals(at, Object)) return true;
        return false;
    }

    void Insert(Rune letter)
    {
        if (Rune.IsControl(letter) || letters.Count >= MostLetters || !Text.Letters.Knows(RightToLeft.Shape(0, letter.Value, 0))) return;
        letters.Insert(Math.Min(caret, letters.Count), letter);
        caret++;
    }

    void Show()
    {
        if (Label == null) return;
        Label.Content = Value;
        if (Hint != null) Hint.Active = letters.Count == 0;
    }

    public override void Paint(Quads quads)
    {
        if (!Editing) return;
        var low = FootOf(caret);
        var high = Letters.Ascent * Label.ActualSize * 1.15f;
        if (offered) quads.Add(Textures.White, new Box(FootOf(0), low + new Vector2(0, high)), Box.Unit, CaretColor.WithAlpha(0.22f));
        else if (blinked % (2 * BlinkSeconds) <= BlinkSeconds) quads.Add(Textures.White, new Box(low, low + new Vector2(CaretWidth, high)), Box.Unit, CaretColor);
    }

    Vector2 FootOf(int letter)
    {
        var foot = Object.ToLocal(Label.Object.ToWorld(new(Label.PlaceOfLetter(letter), 0)));
        return new(foot.X, foot.Y - Letters.Descent * Label.ActualSize * 0.6f);
    }
}
