namespace Game;

/// <summary>The sounds that go with a character's movements, as paths. So far nobody's movements have any.</summary>
public class RoleAnimAudioData
{
    public virtual List<string> GetAudioClips(string roleId, string animName) => [];
}
