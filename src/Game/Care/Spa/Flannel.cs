namespace Game;

/// <summary>A flannel that wipes over her face when a treatment is left in the middle. Whatever lay there is gone.</summary>
public sealed class Flannel : Component
{
    const float Seconds = 0.8f;

    public static void Wipe(SceneObject face)
    {
        var flannel = Kit.Picture("Spa/flannel").With<Flannel>();
        face.Add(flannel);
        var from = VXTool.GetSceneToUIWorldPos(SpaData.Instance.m_CharacterControl.HeadBone.ToWorld(new(0, 0.07f, 0.1f)));
        flannel.Destroy(Seconds + 0.1f);
        Tweens.Value(flannel, 0, 1, Seconds, t =>
        {
            flannel.Position = from + new Vector3(2.2f - 4.8f * t, 0.5f * MathF.Sin(t * 9), 0);
            flannel.LocalAngles = new(0, 0, 10 * MathF.Sin(t * 12));
            flannel.Get<Image>()!.Alpha = Math.Min(1, 6 * Math.Min(t + 0.1f, 1 - t));
        }).With(Ease.InOutSine);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
    }
}
