/*
 * Keeps her energy: spends it, gives it back with time and tells how long the next piece takes.
 * The amount lies with the currencies under CurrenciesType.energy, the time of the last charge as
 * text in EnergyStateData. No timer runs: TimeLeftUntilNextCharge first corrects a jump of the
 * clock, then adds the pieces that are due through ChargeEnergy, and only then counts the seconds
 * left. EnergyAmount alone therefore doesn't show what has come back since that was last asked.
 */
using System.Globalization;

namespace Quorvel;

public sealed class EnergyStateData : IStateData
{
    /// <summary>
    /// The invariant culture, here and in LastCharge, keeps the text the same whatever language the
    /// device uses. It holds whole seconds only. The start value lies in the year 1.
    /// </summary>
    public string lastChargeTime = default(DateTime).ToString(CultureInfo.InvariantCulture);
    public string GetStateName() => "energyState";
    public string ToLogString() => $"lastChargeTime:{lastChargeTime}";
}

public sealed class EnergyStateModel : StateModel<EnergyStateData>
{
    public string LastChargeTime
    {
        get => _data.lastChargeTime;
        set { _data.lastChargeTime = value; Save(); }
    }
}

/// <summary>What she spends comes back by itself, one piece after the other. Nothing runs for that: each question how long it takes
/// first adds what has come back meanwhile.</summary>
public sealed class EnergySystemService(CurrencyStateModel currencies, EnergyStateModel state, GeneralParameterConfigModel parameters, ServerTime serverTime)
{
    static readonly string Tag = nameof(EnergySystemService).Colored(Colors.green);
    static readonly TimeSpan longest = TimeSpan.FromDays(365);

    const string MaxCharge = "EnergySystemMaxCharge", RechargeTime = "EnergySystemRechargeTime", Charged = "firstTimer";

    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
    [
        new GeneralParameterConfigData { id = MaxCharge,    type = "int",    value = "10",  description = "As much energy as she can have." },
        new GeneralParameterConfigData { id = RechargeTime, type = "string", value = "300", description = "Seconds until a piece of it comes back." },
    ];

    [Inject] EnergyChargeCompleteSignal energyChargeCompleteSignal { get; set; } = null!;
    [Inject] EnergyConsumedCompleteSignal energyConsumedCompleteSignal { get; set; } = null!;
    [Inject] ILogger logger { get; set; } = null!;

    /// <summary>Minutes and seconds.</summary>
    public static Func<int, string> DefaultTimeUntilNextChargeStringfier = seconds => $"{seconds / 60}:{seconds % 60:00}";

    /// <summary>
    /// The adjustment logs through the injected logger, which isn't set yet while the constructor
    /// runs.
    /// </summary>
    [PostConstruct]
    public void Init() => AdjustForShiftInServerTime();

    public int MaxEnergy => parameters.GetInt(MaxCharge);

    /// <summary>Seconds in which one piece comes back.</summary>
    public int MaxCooldownTimer => int.Parse(parameters.GetString(RechargeTime, "300"), CultureInfo.InvariantCulture);

    public bool IsEnergyEmpty => EnergyAmount == 0;
    public bool IsEnergyFull => EnergyAmount >= MaxEnergy;
    public bool IsEnergyPartial => !IsEnergyFull && !IsEnergyEmpty;

    /// <summary>How many pieces she has now. She begins with all of them.</summary>
    public int EnergyAmount
    {
        get
        {
            // No entry means that she never had energy, so she gets the maximum; an entry of 0
            // means that all of it is spent. The first read can therefore change the state and
            // send a signal.
            if (currencies.GetCurrency(CurrenciesType.energy) is { } held) return held.value;
            LastCharge = serverTime.GetLocalTime();
            currencies.IncreaseCurrency(CurrenciesType.energy, MaxEnergy);
            energyChargeCompleteSignal.Dispatch();
            return MaxEnergy;
        }
    }

    public void ConsumeEnergy(int amount)
    {
        // Has to be asked before the decrease. Going from 10 of 10 to 9 starts the clock now;
        // going from 9 to 8 leaves the wait that is already running alone.
        var hadAll = IsEnergyFull;
        if (!currencies.DecreaseCurrency(CurrenciesType.energy, amount)) return;
        // Until now there was nothing to wait for.
        if (hadAll) LastCharge = serverTime.GetLocalTime();
        logger.Log(Tag, $"Consuming energy by {amount}");
        energyConsumedCompleteSignal.Dispatch();
    }

    public void ChargeEnergy(int amount, bool allowOvercharge)
    {
        // Only the exact maximum ends here. If she holds 12 of 10, the code goes on, and without
        // overcharge the cap below becomes -2, which is then lifted to 0 so that nothing is taken
        // from her.
        if (EnergyAmount == MaxEnergy)
        {
            logger.Log(Tag, "Energy full - skipping charge");
            return;
        }
        // With 8 of 10 held, a charge of 5 is cut to 2.
        if (!allowOvercharge) amount = Math.Min(amount, MaxEnergy - EnergyAmount);
        amount = Math.Max(amount, 0);
        LastCharge = serverTime.GetLocalTime();
        if (FirstTimeRun)
        {
            logger.Log(Tag, "First time run - skipping charge");
            return;
        }
        logger.Log(Tag, $"Charging energy by {amount}");
        currencies.IncreaseCurrency(CurrenciesType.energy, amount);
        energyChargeCompleteSignal.Dispatch();
    }

    /// <summary>True once: the first charge only starts the clock.</summary>
    public bool FirstTimeRun
    {
        get
        {
            // Reading this property uses it up: the key is set on the first read, so a further
            // reader would take the one true answer away from ChargeEnergy.
            if (QVPlayerPrefs.HasKey(Charged)) return false;
            QVPlayerPrefs.SetValue(Charged, true);
            return true;
        }
    }

    // ------------------------------------------------------------------ the time

    DateTime LastCharge
    {
        get => serverTime.ToLocal(state.LastChargeTime);
        set => state.LastChargeTime = value.ToString(CultureInfo.InvariantCulture);
    }

    public TimeSpan CalcTimeSinceLastCharge() => serverTime.Since(LastCharge);

    public string TimeLeftUntilNextCharge(Func<int, string>? stringfier = null)
    {
        AdjustForShiftInServerTime();
        // A configured period of 0 or less counts as one second, because it is the divisor below.
        var period = Math.Max(MaxCooldownTimer, 1);
        var passed = CalcTimeSinceLastCharge();
        if (passed < TimeSpan.Zero)
        {
            logger.Log(Tag, $"TimeLeftUntilNextCharge - possible time manipulation, time since last charge : {passed.Seconds}");
            LastCharge = serverTime.GetLocalTime();
            // After a clock that went back by years she waits for one piece at most.
            if (passed.TotalSeconds < -period) passed = TimeSpan.Zero;
        }
        if (passed.TotalSeconds > period && !IsEnergyFull)
        {
            // 750 seconds at a period of 300 give 2 pieces. The upper bound keeps the quotient
            // within an int before the cast.
            ChargeEnergy((int)Math.Min(passed.TotalSeconds / period, int.MaxValue), allowOvercharge: false);
            // ChargeEnergy has moved the last charge to now. With the old 750 seconds the rest
            // would come out as 300 - 750, below zero.
            passed = CalcTimeSinceLastCharge();
        }
        var left = period - (long)passed.TotalSeconds;
        if (left < 0)
        {
            logger.LogError(Tag, $"TimeLeftUntilNextCharge ERROR : {passed.Seconds}");
            left = 300;
        }
        return (stringfier ?? DefaultTimeUntilNextChargeStringfier)((int)left);
    }

    /// <summary>After a jump of the clock over more than a year only the time counts that she had waited when she last turned away.</summary>
    public void AdjustForShiftInServerTime()
    {
        // Up to 365 days count as real waiting and stay as they are.
        if (CalcTimeSinceLastCharge() <= longest) return;
        logger.Log(Tag, "AdjustForShiftInServerTime - shift in time since last charge");
        var (last, left) = (LastCharge, serverTime.GetPersistedServerTime());
        // If the last charge was at 10:00 and the persisted time is 10:02, she had waited two
        // minutes, and the last charge is set to two minutes before the present time. Without a
        // positive wait nothing is changed.
        var waited = left - last;
        if (waited <= TimeSpan.Zero) return;
        logger.Log(Tag, "Restting last charge time due to shift in server time");
        // The subtraction throws when the result would lie before the year 1; the old charge time
        // then stays.
        try { LastCharge = serverTime.GetLocalTime() - waited; }
        catch (ArgumentOutOfRangeException fault)
        {
            logger.LogError(Tag, $"ERROR - Could not adjust last charge for shift in server time. {fault.Message}");
            return;
        }
        logger.Log(Tag, $"Adjusted for shift in server time - lastCharge:{last}, serverTimeWhenLastWentToBackground:{left} difference:{waited} setting last charge time to: {state.LastChargeTime}");
    }
}

public sealed class EnergyChargeCompleteSignal : Signal;
public sealed class EnergyConsumedCompleteSignal : Signal;

/// <summary>Carries the timer's name.</summary>
public sealed class TimerLoopCompleteSignal : Signal<string>;
