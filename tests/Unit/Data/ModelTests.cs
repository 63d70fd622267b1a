/*
 * Checks the models of the game on a store of the test's own: that records can be kept, that
 * models hand out copies, and how settings, parameters, matches, events and the clock behave. The
 * container starts with the store, a runner and a logger, and Model<T>() adds a model when it is
 * first asked for. A test therefore has to ask early for the models that others need or that
 * listen to signals. Tests change data through a model, a signal or the store, and read it back by
 * another way.
 */
using System.Reflection;

namespace Tests.Data;

public sealed class ModelTests : StoreTest
{
    readonly Container context = new();

    public ModelTests()
    {
        context.Bind<IGameDB>().ToValue(Start());
        context.Bind<IRoutineRunner>().ToValue(new Runner());
        context.Bind<ILogger>().To<EngineLogger>();
    }

    T Model<T>() where T : class
    {
        // Binds on the first call alone, so later calls in a test find the binding that is there.
        if (context.GetBinding<T>() == null) context.Bind<T>();
        return context.Get<T>();
    }

    /// <summary>Every record of the game can be kept: its place exists, and it comes back as it went in.</summary>
    [Fact]
    public void Every_record_has_its_place()
    {
        // The list comes from KnownTypes, so a new record type is tested without a change here.
        // One that implements several of the interfaces goes through each check.
        var types = KnownTypes.All.Where(type => type is { IsClass: true, IsAbstract: false }).ToList();
        foreach (var type in types.Where(type => type.IsAssignableTo(typeof(IStateData)))) Call(nameof(KeepState), type);
        foreach (var type in types.Where(type => type.IsAssignableTo(typeof(ISharedData)))) Call(nameof(KeepShared), type);
        foreach (var type in types.Where(type => type.IsAssignableTo(typeof(IConfigData)))) Call(nameof(ReadConfig), type);
        Assert.Empty(Errors);

        // The type is known just at run time, so the generic method is closed over it by
        // reflection. NonPublic is needed because the three methods are private. An assertion that
        // fails inside arrives wrapped in a TargetInvocationException.
        void Call(string method, Type type) =>
            GetType().GetMethod(method, BindingFlags.NonPublic | BindingFlags.Instance)!.MakeGenericMethod(type).Invoke(this, null);
    }

    void KeepState<T>() where T : class, IStateData, new()
    {
        var store = context.Get<IGameDB>();
        var record = (T)Filled(typeof(T), 3);
        Assert.True(store.UpdateState(record.GetStateName(), RecordJson.To(record)), $"{typeof(T).Name} has no place");
        // The records are compared by their text, which covers each field that is written. The
        // clone on the next line is held to the same measure.
        Assert.Equal(RecordJson.To(record), RecordJson.To(store.LoadState<T>()));
        Assert.Equal(RecordJson.To(record), RecordJson.To(record.Clone()));
    }

    void KeepShared<T>() where T : class, ISharedData, new()
    {
        var store = context.Get<IGameDB>();
        var row = (T)Filled(typeof(T), 3);
        Assert.True(store.UpdateSharedState(row), $"{typeof(T).Name} has no place");
        Assert.Equal(RecordJson.To(row), RecordJson.To(Assert.Single(store.LoadSharedState<T>())));
    }

    void ReadConfig<T>() where T : class, IConfigData, new()
    {
        var store = context.Get<IGameDB>();
        var row = (T)Filled(typeof(T), 3);
        // The table may hold other rows already. The tilde comes after letters and digits in
        // ASCII, and the row is read back as the last one.
        Assert.True(store.SaveConfig(row.GetTableName(), "~added", RecordJson.To(row)), $"{typeof(T).Name} has no table");
        Assert.Equal(RecordJson.To(row), RecordJson.To(store.LoadConfig<T>()[^1]));
    }

    /// <summary>Something other than nothing in every field, so that a field that isn't kept is seen.</summary>
    static object Filled(Type type, int depth)
    {
        if (type == typeof(string)) return "text";
        if (type == typeof(bool)) return true;
        if (type == typeof(DateTime)) return new DateTime(2027, 1, 2, 3, 4, 5, DateTimeKind.Local);
        // An enum's default is 0, and GetValues is sorted, so the last value is the one that
        // differs from the default whenever there are several.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(Enum.GetValues(type).Length - 1)!;
        if (type.IsPrimitive) return Convert.ChangeType(7, type);
        // A whole number in a field of type object comes back from the text as a long; an int
        // would be another type after reading.
        if (type == typeof(object)) return 7L;
        if (type.IsArray)
        {
            var row = Array.CreateInstance(type.GetElementType()!, 1);
            row.SetValue(Filled(type.GetElementType()!, depth - 1), 0);
            return row;
        }
        var made = Activator.CreateInstance(type)!;
        // At depth 0 lists and maps stay empty, which ends the recursion for a record that holds a
        // list of its own kind. Keys are filled with depth 0, as they are plain values.
        if (made is IList list)
        {
            if (depth > 0) list.Add(Filled(type.GetGenericArguments()[0], depth - 1));
        }
        else if (made is IDictionary map)
        {
            if (depth > 0) map[Filled(type.GetGenericArguments()[0], 0)] = Filled(type.GetGenericArguments()[1], depth - 1);
        }
        else foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(made, Filled(field.FieldType, depth - 1));
        return made;
    }

    /// <summary>
    /// The three switches start on. ToggleMusic returns true although the music is off afterwards,
    /// so its result isn't the new position.
    /// </summary>
    [Fact]
    public void A_switch_stays_as_it_was_left()
    {
        var settings = Model<SettingsStateModel>();
        Assert.True(settings.SoundOn() && settings.MusicOn() && settings.VibrationOn());
        Assert.True(settings.ToggleMusic());
        // The first store is still open here, so the change must have been written at once and not
        // at the end.
        Assert.False(Start().LoadState<SettingsStateData>()!.music);
        settings.ToggleMusic();
        context.Get<IGameDB>().Terminate();
        Assert.True(Start().LoadState<SettingsStateData>()!.music);
    }

    /// <summary>
    /// SyncState changes the store behind the model's back, and the model goes on with its old
    /// value until a signal names its state. A name that is given twice does no harm.
    /// </summary>
    [Fact]
    public void A_download_reloads_only_what_it_names()
    {
        var settings = Model<SettingsStateModel>();
        context.Get<IGameDB>().SyncState("settingsState", """{"sound":false}""");
        context.Get<SyncStatesSignal>().Dispatch(["matchState"]);
        Assert.True(settings.SoundOn());
        context.Get<SyncStatesSignal>().Dispatch(["matchState", "settingsState", "settingsState"]);
        Assert.False(settings.SoundOn());
    }

    /// <summary>
    /// Changing a record that a model has handed out leaves the model's own untouched: the 9 is
    /// lost and the 2 stays. A missing shared item gives null, whereas a missing config row throws.
    /// </summary>
    [Fact]
    public void Who_gets_a_record_may_change_it()
    {
        var levels = Model<LevelStateModel>();
        levels.Save(new() { id = "4", progress = { new(GameElementType.State, "stars", 2) } });
        levels.GetSharedStateItem("4")!.progress[0].value = 9;
        Assert.Equal(2, levels.GetAllSharedState().Single().progress[0].value);
        Assert.Null(levels.GetSharedStateItem("5"));

        Model<SettingsStateModel>().GetState().music = false;
        Assert.True(Model<SettingsStateModel>().MusicOn());
        Assert.Throws<InvalidOperationException>(() => Model<RankConfigModel>().GetConfig("none"));
    }

    [Fact]
    public void The_log_shows_the_first_rows_of_a_long_table()
    {
        for (var i = 0; i < 30; i++) context.Get<IGameDB>().SaveConfig("rank_config", $"{i}", RecordJson.To(new RankConfigData { name = "many" }));
        // The rows are logged while the model is being built, so the log must be on before it is
        // first asked for. It is switched off again because the switch is static.
        NotesLog = CoreLogger.Enabled = true;
        Model<RankConfigModel>();
        CoreLogger.Enabled = false;
        // Split gives one piece more than there are matches, so 26 pieces mean 25 rows.
        Assert.Equal(26, string.Concat(Notes).Split("Name: many").Length);
        Assert.EndsWith("Displayed 25 items out of 30)", Notes[^1]);
    }

    /// <summary>
    /// A getter answers just for its own type and otherwise gives the fallback: "12" stored as
    /// float leaves GetInt at 7. A text that doesn't fit its type, such as 12.5 for an int, falls
    /// back as well. Commas between thousands are accepted. For bool, spaces and case don't matter,
    /// but "1" isn't true.
    /// </summary>
    [Theory]
    [InlineData("int", "12", 12, 7, false)]
    [InlineData("float", "12", 7, 12, false)]
    [InlineData("float", "1,000.5", 7, 1000.5, false)]
    [InlineData("int", "12.5", 7, 7, false)]
    [InlineData("bool", " TRUE ", 7, 7, true)]
    [InlineData("bool", "1", 7, 7, false)]
    public void Parameters_answer_by_their_type(string type, string value, int whole, float number, bool truth)
    {
        context.Get<IGameDB>().SaveConfig("general_parameter_config", "X", RecordJson.To(new GeneralParameterConfigData { id = "X", type = type, value = value }));
        var parameters = Model<GeneralParameterConfigModel>();
        Assert.Equal((whole, number, truth, "none"), (parameters.GetInt("X", 7), parameters.GetFloat("X", 7), parameters.GetBool("X"), parameters.GetString("X", "none")));
        Assert.Equal(7, parameters.GetInt("Y", 7));
    }

    /// <summary>
    /// The name of the member becomes the name of the counter, which is read as "stars" below.
    /// </summary>
    enum Goal { stars }

    [Fact]
    public void A_match_adds_to_what_she_has_and_only_a_better_one_is_kept()
    {
        // These models take part when a match ends, so they are bound and built before the match
        // model.
        foreach (var bind in new Action[] { () => Model<RankConfigModel>(), () => Model<ProgressStateModel>(), () => Model<LevelStateModel>(), () => Model<CurrencyStateModel>(),
            () => Model<ItemConfigModel>(), () => Model<InventoryStateModel>(), () => Model<SocialStateModel>() }) bind();
        var match = Model<MatchStateModel>();
        var wins = 0;
        context.Get<FirstWinInLevelSignal>().AddListener(_ => wins++);
        match.SetLeadingProgressType(Goal.stars);
        foreach (var (stars, score) in new[] { (3, 50), (2, 90), (3, 60) })
        {
            match.StartMatchInLevel(4);
            match.SetProgress(Goal.stars, stars, setOnlyIfHigher: false);
            // The 1 is lower than the stars just set, so it is refused and the result is false.
            Assert.False(match.SetProgress(Goal.stars, 1, setOnlyIfHigher: true));
            match.IncreaseScore(score);
            match.IncreaseCurrencyEarned(CurrenciesType.soft, 5);
            match.EndMatch(MatchStatus.Won);
        }
        // Stars lead and the score decides between equals: 90 with 2 stars doesn't replace 50 with
        // 3, but 60 with 3 does. The first win is told once in three. Earnings add up to 3 × 5 =
        // 15 and stars to 3 + 2 + 3 = 8, whether or not the match was the best.
        Assert.Equal((60, 1, 15, 8), (Model<LevelStateModel>().GetLevel("4").score, wins, Model<CurrencyStateModel>().GetCurrencyAmount(CurrenciesType.soft), Model<ProgressStateModel>().GetProgressValue("stars")));
        Assert.Empty(Errors);
        // No match is running any more, so this call logs an error.
        match.EndMatch(MatchStatus.Won);
        Assert.Single(Errors);

        match.StartMatchWithSeed(7);
        var drawn = Enumerable.Range(0, 5).Select(_ => match.GetRandValue(0, 10)).ToList();
        // The same seed starts the same row of numbers again. The upper limit of 10 is never
        // drawn.
        match.SetMatchSeed(7);
        Assert.Equal(drawn, Enumerable.Range(0, 5).Select(_ => match.GetRandValue(0, 10)));
        Assert.All(drawn, number => Assert.InRange(number, 0, 9));
    }

    [Fact]
    public void An_event_is_concluded_once_and_its_prizes_come_in_order()
    {
        // One unsorted list serves for both kinds of prize, so the order must come from the model:
        // rank prizes ascending, progression prizes descending.
        EventPrizeData[] prizes = [new() { value = 3 }, new() { value = 1 }, new() { value = 2 }];
        context.Get<IGameDB>().SaveConfig("event_config", "spring", RecordJson.To(new EventConfigData { id = "spring", rankPrizes = [.. prizes], progressionPrizes = [.. prizes] }));
        var events = Model<EventConfigModel>();
        Assert.Equal([1, 2, 3], events.GetRankPrizes("spring").Select(prize => prize.value));
        Assert.Equal([3, 2, 1], events.GetProgressionPrizes("spring").Select(prize => prize.value));
        Assert.False(events.EventExists("autumn"));

        var entries = Model<EventStateModel>();
        List<string> concluded = [];
        context.Get<EventConcludedSignal>().AddListener(concluded.Add);
        entries.SaveEvent(new() { id = "spring", score = 7, bucket = 2 });
        // An event without an entry counts as concluded, so "autumn" answers true although it
        // doesn't exist.
        Assert.Equal((7, 2, false, true), (entries.GetEventScore("spring"), entries.GetPlayerBucket("spring"), entries.IsConcluded("spring"), entries.IsConcluded("autumn")));
        entries.SetConcluded("spring");
        Assert.Empty(entries.GetUnConcludedEvents());
        // Neither call is told as a conclusion: "spring" is concluded already and "autumn" has no
        // entry. Each logs one error.
        entries.SetConcluded("spring");
        entries.SetConcluded("autumn");
        Assert.Equal(["spring"], concluded);
        Assert.Equal(2, Errors.Count);
    }

    /// <summary>
    /// Increase adds to an element of the same type and name, and Set replaces its value. The item
    /// "soft" stands apart from the currency "soft". The list must hold a copy of the prize: its
    /// own reaches 100 while the giver's stays at 50.
    /// </summary>
    [Fact]
    public void Amounts_add_up_without_touching_the_givers_own()
    {
        List<GameElementData> list = [];
        var prize = GameElementData.CreateCurrency(CurrenciesType.soft, 50);
        list.Increase(prize);
        list.Increase(prize);
        list.Increase(GameElementData.CreateItem("soft", 1));
        list.Set(GameElementData.CreateState("stars", 3));
        list.Set(GameElementData.CreateState("stars", 2));
        Assert.Equal([100, 1, 2], list.Select(element => element.value));
        Assert.Equal(50, prize.value);
    }

    // ------------------------------------------------------------------ the clock

    [Fact]
    public void The_clock_counts_play_and_goes_on_where_it_stopped()
    {
        var clock = Model<ServerTime>();
        // Without a server by the computer's clock.
        var start = clock.GetLocalTime();
        Assert.InRange(DateTime.Now - start, TimeSpan.Zero, TimeSpan.FromSeconds(10));
        // That many frames make 61 seconds of play; the bounds leave room for rounding and for the
        // time the test itself takes.
        Steps(Clock.FramesPerSecond * 60 + 60);
        Assert.InRange(clock.GetLocalTime() - start, TimeSpan.FromSeconds(58), TimeSpan.FromSeconds(63));

        clock.Set("2026-12-18T01:53:13Z");
        Assert.Equal("2026-12-18T01:53:13Z", clock.GetAsServerString());
        Steps(Clock.FramesPerSecond + 1);
        var now = clock.GetLocalTime();
        Assert.Equal(now, clock.ToLocal(clock.ToServerString(now)));
        // A text that can't be read throws before the time is changed, so the clock goes on from
        // where it was.
        Assert.Throws<FormatException>(() => clock.Set("soon"));
        Assert.Equal(now, clock.GetLocalTime());

        // Pausing the game is what writes the time down for later.
        context.Get<GamePausedSignal>().Dispatch();
        Assert.Equal(now, clock.GetPersistedServerTime());
    }

    /// <summary>
    /// The rows agree on one rule: a new day begins at 7 on the morning after the stored date,
    /// whatever the stored hour. From 06:00 to 06:30 the next day is more than 24 hours and still
    /// no new day, while two dates later 01:00 is enough. A stored time that lies in the future
    /// gives false.
    /// </summary>
    [Theory]
    [InlineData("2026-12-17 06:00:00", "2026-12-18 06:30:00", false)]
    [InlineData("2026-12-17 06:00:00", "2026-12-18 07:00:00", true)]
    [InlineData("2026-12-16 06:00:00", "2026-12-18 01:00:00", true)]
    [InlineData("2026-12-19 06:00:00", "2026-12-18 12:00:00", false)]
    public void A_new_day_begins_in_the_morning(string stored, string now, bool isNew)
    {
        var clock = Model<ServerTime>();
        clock.Set(now);
        Assert.Equal(isNew, clock.IsNewDay(stored));
    }
}
