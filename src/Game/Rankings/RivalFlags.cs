namespace Game;

/// Where the rivals come from: the best fifteen from countries famous for their gymnasts, the others from anywhere. It never
/// changes.
public static class RivalFlags
{
    static readonly string[] famous = ["us", "ru", "br", "us", "cn", "ca", "ro", "jp", "fr", "ru", "de", "hu", "br", "bg", "il"];

    // A step that shares no divisor with their number meets every country before one comes again.
    public static string Of(int rival) => rival < famous.Length ? "Flags/" + famous[rival] : CountryJsonData.Instance.GetCountryIcon(rival * 71 % CountryJsonData.Count);
}
