/*
 * Holds the time of the last energy charge as text and names the signals around charging and
 * consuming.
 */
using System.Globalization;

namespace Quorvel;

public sealed class EnergyStateData : IStateData
{
    /// <summary>
    /// Starts as the year 1, written in the invariant culture; read it back with the same culture.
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
        // Saves at every assignment, so no separate call is needed.
        set { _data.lastChargeTime = value; Save(); }
    }
}

public sealed class EnergyChargeCompleteSignal : Signal;
public sealed class EnergyConsumedCompleteSignal : Signal;

/// The timer's name.
public sealed class TimerLoopCompleteSignal : Signal<string>;
