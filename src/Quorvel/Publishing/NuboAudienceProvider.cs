/*
 * Turns a birth year into an age and keeps that in the player preferences, so every instance reads
 * the same answer.
 */
namespace Quorvel;

/// <summary>Tells how old the player is.</summary>
public interface IAudience
{
    void SetBirthYear(int year);

    /// <summary>In years; -1 when it was never answered.</summary>
    int GetAge();
    QVPPrivacySettings.AudienceMode GetAudienceMode();
}

public sealed class NuboAudienceProvider : IAudience
{
    const string Age = "NuboAudienceProvider_playerAge";

    public void SetBirthYear(int year)
    {
        // Only calendar years count: 2015 given in 2025 is kept as 10, whatever the month.
        var age = DateTime.Now.Year - year;
        QVPlayerPrefs.SetValue(Age, age);
        QVPPrivacySettings.SetAge(age);
    }

    public int GetAge() => QVPlayerPrefs.GetValue(Age, -1);

    /// <summary>
    /// ShouldShowAgeGate returns false, so this gives CHILDREN whatever age is kept.
    /// </summary>
    public QVPPrivacySettings.AudienceMode GetAudienceMode() =>
        QVPPrivacySettings.ShouldShowAgeGate() ? QVPPrivacySettings.AudienceMode.MIXED_UNKNOWN : QVPPrivacySettings.AudienceMode.CHILDREN;
}
