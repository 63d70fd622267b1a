namespace Game;

/// <summary>What she does before the camera: a pose, twice the way she usually stands, and the other pose.</summary>
public sealed class CoverShootAnimData : ISceneAnimationData
{
    static readonly VXAnimationData[] m_basicData = [new("photo_camera01")];
    static readonly VXAnimationData[] m_PoseData = [new("photo_camera02"), new("photo_camera03")];

    int random_count, oldIndex = -1;

    public VXAnimationData GetNextAnimData()
    {
        if (random_count <= 0)
        {
            random_count = 2;
            return m_PoseData[getRandomIndex()];
        }
        random_count--;
        return m_basicData[Chance.Index(m_basicData.Length)];
    }

    int getRandomIndex()
    {
        int index;
        do index = Chance.Index(m_PoseData.Length);
        while (index == oldIndex);
        return oldIndex = index;
    }
}
