namespace Game;

/// <summary>Shows pictures one after the other, without end.</summary>
public sealed class SpriteAnimation : Component
{
    public Sprite[] m_Sprites = [];

    /// <summary>Seconds for each picture.</summary>
    public float timeDuration = 0.1f;

    protected override void OnEnabled() => StartRoutine(Play());

    IEnumerator Play()
    {
        for (var i = 0; m_Sprites.Length > 0; i = (i + 1) % m_Sprites.Length)
        {
            if (Get<Image>() is { } image) image.Sprite = m_Sprites[i];
            yield return Wait.Seconds(timeDuration);
        }
    }
}

/// <summary>Shows numbered pictures one after the other, without end: NAME001, NAME002 and so on.</summary>
public sealed class SpriteChangeAnimation : Component
{
    public string mPrefix = "";

    /// <summary>The numbers of the first and the last picture, counted from 0, and how many are shown in a second.</summary>
    public int initIndex, maxIndex, framesPerSecond;

    /// <summary>True if each picture is shown at its own size.</summary>
    public bool mSnap = true;

    readonly List<Sprite?> mList = [];
    float mDelta;
    int mIndex;

    protected override void OnEnabled() => ResetList();

    public void ResetList()
    {
        (mIndex, mDelta) = (0, 0);
        mList.Clear();
        for (var number = initIndex + 1; number <= maxIndex + 1; number++) mList.Add(Load(number));
        Get<Image>()!.Sprite = Load(1);
    }

    Sprite? Load(int number) => Resources.Load<Sprite>($"{mPrefix}{number:000}");

    protected override void OnUpdate()
    {
        if (mList.Count <= 1 || framesPerSecond <= 0) return;
        mDelta += Clock.Delta;
        if (mDelta <= 1f / framesPerSecond) return;
        mDelta -= 1f / framesPerSecond;
        mIndex = (mIndex + 1) % mList.Count;
        var image = Get<Image>()!;
        image.Sprite = mList[mIndex];
        if (mSnap) image.TakeNativeSize();
    }
}
