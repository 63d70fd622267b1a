namespace Game;

/// <summary>How long she takes to pass each of the others.</summary>
public static class ClimbPace
{
    /// <summary>Nobody wants to wait longer for a climb past half the board.</summary>
    const float Longest = 8;

    /// <summary>Seconds to draw level with the next one, and again as many to pass: slower and slower, and the last one takes its time.
    /// A fall has the same pace all the way.</summary>
    public static float Step(int passed, int last, int now)
    {
        var steps = Math.Abs(now - last);
        return Usual(passed) * Math.Min(1, Longest / (2 * Enumerable.Range(0, steps).Sum(Usual)));

        float Usual(int i) => i == steps - 1 ? 0.5f : now < last ? 0.1f + 0.2f / steps * i : 0.1f;
    }

    /// <summary>Seconds until only the last one is still before her.</summary>
    public static float UntilTheLast(int last, int now) => 2 * Enumerable.Range(0, Math.Abs(now - last) - 1).Sum(passed => Step(passed, last, now));
}

public sealed partial class RankPopupControl
{
    /// <summary>High enough in the list that no speech bubble covers her.</summary>
    const float HerPart = 0.3f;

    double joyful;
    bool clapping;

    /// <summary>Shows a board: where she was, how she climbs, what the mentor says, whom she can pass next.</summary>
    IEnumerator LoadAllItems(RankButtonCategory category)
    {
        var (last, now) = Places(category);
        next.Show(null);
        // Whoever comes from a show has touched nothing for a while: a hand at the way out would come before she has seen the board.
        m_CloseBtn.Get<Calling>()!.Points = false;
        list.Lines.Clear();
        list.Lines.AddRange(Lines(category, last, now));
        var herLine = list.Lines.OfType<RankLine>().FirstOrDefault(line => line.IsMy);
        list.Arrange(0, herLine, HerPart);
        if (last != now && herLine != null)
        {
            yield return ShowChange(category, herLine, last, now);
            if (IsNewLevel(category, last, now)) yield return ShowLevelUp(now);
        }
        yield return ShowRankStory();
        // As she lands, and whenever the mentor speaks, she jumps for joy, and the card would be in her way.
        yield return Wait.Seconds(1.3f);
        next.Show(Above(category, now));
        m_CloseBtn.Get<Calling>()!.Points = true;
    }

    static bool IsNewLevel(RankButtonCategory category, int last, int now) =>
        category == RankButtonCategory.Gymnast && GameGYMLevelData.GetLevelIndexWithRankIndex(now) > GameGYMLevelData.GetLevelIndexWithRankIndex(last);

    /// <summary>The girl one place above. There is none above the first place, and countries have no face.</summary>
    RecordVideoData? Above(RankButtonCategory category, int place) => category switch
    {
        RankButtonCategory.Gymnast when place > 1 => m_VideoData.ByScore[place - 2],
        RankButtonCategory.Popular when place > 1 => m_VideoData.ByFans[place - 2],
        _ => null,
    };

    IEnumerator ShowChange(RankButtonCategory category, RankLine herLine, int last, int now)
    {
        using var hold = TouchLock.Hold(this);
        RivalPhotographer.Prepare(list.Lines.OfType<GirlLine>().Where(line => !line.IsMy && line.Number >= Math.Min(last, now) && line.Number <= Math.Max(last, now))
            .OrderBy(line => Math.Abs(line.Number - last)).Select(line => line.Rival));
        Turn(category, Math.Sign(last - now));
        herLine.Refresh();
        // She sees where she was before anything moves.
        girl.Admire(() => herLine.View, 0.9f);
        Play("com_standby");
        yield return GoesOn.After(0.9f);
        if (now < last) Celebrate(category, herLine);
        yield return Climb(herLine, last, now);
        // The card for a new level belongs to her climb: as long as she hasn't closed it, both come again.
        if (!IsNewLevel(category, last, now)) Remember(category, now);
        if (category == RankButtonCategory.Country && recordStateModel.ShowCompleteTimes == 1)
        {
            yield return Wait.Seconds(1.5f);
            StartRoutine(ShowTheWayOut());
        }
    }

    /// <summary>Her line passes one after the other; after a tap all but the last one at once.</summary>
    IEnumerator Climb(RankLine herLine, int last, int now)
    {
        var climb = GoesOn.After(Wait.Until(() => false), about: ClimbPace.UntilTheLast(last, now));
        var (lines, way) = (list.Lines, Math.Sign(now - last));
        Raise(herLine, 1.03f);
        for (int place = last + way, passed = 0; place != now + way; place += way, passed++)
        {
            if (lines.Find(line => line is RankLine rank && rank.Number == place) is not RankLine other) continue;
            var (mine, its) = (lines.IndexOf(herLine), lines.IndexOf(other));
            lines[mine] = other;
            lines[its] = herLine;
            (herLine.Number, other.Number) = (other.Number, herLine.Number);
            var lastOne = place == now;
            if (climb.Tapped && !lastOne)
            {
                other.Refresh();
                continue;
            }
            var seconds = ClimbPace.Step(passed, last, now);
            Push(other, passed);
            var moving = list.Arrange(2 * seconds, herLine, HerPart, lastOne ? Ease.OutBack : Ease.Linear);
            var level = Clock.Time + seconds;
            yield return Wait.Until(() => !lastOne && climb.Over || Clock.Time >= level);
            if (way < 0) Ring(passed, volume: 1);
            else Ring(now - place, volume: 0.5f);
            herLine.Refresh();
            other.Refresh();
            if (way < 0 && !clapping && Clock.RealTime > joyful) Clap(herLine);
            if (lastOne)
            {
                // What comes next may cover her.
                yield return Wait.Seconds(seconds / 2);
                Land(herLine, rose: way < 0);
            }
            yield return lastOne ? moving : Wait.Until(() => climb.Over || moving.Over);
        }
    }

    /// <summary>Each place that she climbs sounds higher than the one before, up to the fifth; then the three highest take turns. When she
    /// falls, the same bells go down again, softly, and the lowest comes last.</summary>
    static void Ring(int step, float volume) => VimoAudio.PlaySound($"sound_effect/climb_{(step < 5 ? step + 1 : 3 + (step - 5) % 3)}", volume: volume);

    /// <summary>On a long climb her first joy ends too early: then she claps.</summary>
    void Clap(RankLine herLine)
    {
        clapping = true;
        Play("rival_cheer_warm", WrapMode.Loop);
        girl.Admire(() => herLine.View, 12);
    }

    void Play(string movement, WrapMode how = WrapMode.Once) => girl.Girl.Animation.Play(new VXAnimationData(movement, wrapMode: how, assetsPath: "Motion"));

    /// <summary>Whoever is passed rocks, each to the other side than the one before.</summary>
    static void Push(RankLine other, int passed)
    {
        const float tilt = 5;
        if (other.View is not { } view) return;
        Tweens.Value(view, 0, 1, 0.6f, t => view.LocalAngles = new(0, 0, tilt * (passed % 2 == 0 ? 1 : -1) * Motions.Swing(t)));
    }

    /// <summary>Her line lands on its new place with all its weight, and those around it feel it.</summary>
    void Land(RankLine herLine, bool rose)
    {
        Raise(herLine, 1);
        girl.Admire(() => herLine.View, 1.5f);
        if (clapping) Play("marks_joy");
        clapping = false;
        if (!rose || herLine.View is not { } card) return;
        VimoAudio.PlaySound("sound_effect/contest_16_medium_jump");
        Joy.At(card, JoyStep.RoomDone);
        // Her card is the widest. More would be cut off at the list's sides.
        const float widest = 1.2f;
        foreach (var line in list.Lines)
            if (line.View is { } view)
                view.Get<Image>()?.Wobble(0.6f, line == herLine ? widest : 3 - Math.Min(2.6f, MathF.Abs(line.Top - herLine.Top) / 130));
    }

    /// <summary>Puts her line above the others, so that it passes over them.</summary>
    static void Raise(RankLine line, float scale)
    {
        if (line.View is not { } view) return;
        view.SiblingIndex = int.MaxValue;
        view.ScaleTo(scale, 0.2f);
    }

    /// <summary>Her arrow points where she goes now. Since her last contest others can have passed her.</summary>
    void Turn(RankButtonCategory category, int way)
    {
        switch (category)
        {
            case RankButtonCategory.Gymnast: recordStateModel.CharacterRankGymnastChange = way; break;
            case RankButtonCategory.Popular: recordStateModel.CharacterRankPopularChange = way; break;
            default: recordStateModel.CharacterRankCountryChange = way; break;
        }
    }

    /// <summary>Remembers that she has seen this change: it is shown only once.</summary>
    void Remember(RankButtonCategory category, int now)
    {
        switch (category)
        {
            case RankButtonCategory.Gymnast: recordStateModel.CharacterGymnastLastIndex = now; break;
            case RankButtonCategory.Popular:
                recordStateModel.CharacterPopularLastIndex = now;
                GameCenterData.Instance.SetLeagueAchievements(now);
                break;
            default: recordStateModel.CountryLastIndex = now; break;
        }
    }

    IEnumerator ShowLevelUp(int place)
    {
        var popup = VimoMainController.ShowPopup<GameLevelUpPopup>(GameLevelUpPopup.Path);
        if (popup != null)
        {
            popup.Level = GameGYMLevelData.GetLevelIndexWithRankIndex(place);
            yield return Wait.Until(() => popup.Destroyed);
        }
        Remember(RankButtonCategory.Gymnast, place);
    }

    void Celebrate(RankButtonCategory category, RankLine herLine)
    {
        if (category != RankButtonCategory.Country)
        {
            Joy.Fireworks(sky, 2);
            Play("gym_win");
            joyful = Clock.RealTime + 3;
            return;
        }
        if (herLine.View is not { } view) return;
        VimoLoad.Instantiate("CountryUpParicle", view);
        if (globalData.CurContestScore <= 0) return;
        var gain = Kit.Label($"+{globalData.CurContestScore}", Hue.Gold, 34, 60, 46);
        VimoLoad.SetParent(gain, view);
        gain.Destroy(after: 3.5f);
        // Between the arrow and her country's new score.
        gain.At(183, 0).ScaleTo(1.25f, 0.35f).With(Ease.InOutSine).BackAndForth();
    }

    /// <summary>After her first contest a hand points at the way out: there is more to see in the town. It is gone while she looks at the
    /// board.</summary>
    IEnumerator ShowTheWayOut()
    {
        while (true)
        {
            yield return Wait.Until(() => PointingHand.CanBeTapped(m_CloseBtn.Object));
            PointingHand.PointAt(m_CloseBtn.Object);
            yield return Wait.RealSeconds(3);
            yield return Wait.Until(() => TouchLight.Idle >= PointingHand.Patience);
        }
    }

    /// <summary>Stars rise from the country that has climbed.</summary>
    [Template("CountryUpParicle")]
    static SceneObject Rising() => new SceneObject("CountryUpParicle").With<Particles>(stars =>
    {
        stars.Rate = 40;
        stars.Duration = 1.6f;
        stars.Area = new(300, 10, 0);
        stars.Spread = 25;
        stars.Speed = (60, 150);
        stars.Life = (0.6f, 1);
        stars.Size = (6, 14);
        stars.Texture = Resources.Load<Picture>("Particles/sparkle");
        stars.InWorld = false;
        stars.Colors = [Color.Hex("#FFC62E"), Color.White];
        stars.SizeOverLife = [0.4f, 1, 0];
    }).With<GoesAfterwards>(effect => effect.Seconds = 3);
}
