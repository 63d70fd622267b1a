namespace Game;

// Some devices hold their cameras the wrong way round: the picture is turned over by -1.
public sealed partial class VimoPluginManager
{
    static readonly string[] listFrontCamScaleXReverseDevices = ["Amazon KF", "KFJW"], listFrontCamScaleYReverseDevices = ["Amazon KF", "KFJW"],
        listBackCamScaleXReverseDevices = ["Amazon KF", "Nexus 5X"], listBackCamScaleYReverseDevices = ["Amazon KF", "Nexus 5X"];

    /// <summary>The device's model, by which its cameras are known. Empty on a desktop.</summary>
    public static string DeviceModel = "";

    static float Reverse(string[] devices) => Array.Exists(devices, device => DeviceModel.Contains(device, StringComparison.Ordinal)) ? -1 : 1;

    /// <summary>On a telephone these two are the other way round to begin with.</summary>
    static readonly float usual = OperatingSystem.IsAndroid() ? -1 : 1;

    public static float FrontCamScaleXReverse => usual * Reverse(listFrontCamScaleXReverseDevices);
    public static float FrontCamScaleYReverse => Reverse(listFrontCamScaleYReverseDevices);
    public static float BackCamScaleXReverse => Reverse(listBackCamScaleXReverseDevices);
    public static float BackCamScaleYReverse => usual * Reverse(listBackCamScaleYReverseDevices);
}
