/*
 * Lets the player pick one of the main roles and then enters the map. Scene lays an invisible
 * button over each girl's place, initCharacter makes the girls, and initUI chooses the first. A
 * tap leads to Choose, which moves the chosen girl forward; the start button stores her role. One
 * index ties everything together: MainRoles, girls, places and the digit at the end of a button's
 * id.
 */
using Quorvel;

namespace Game;

/// The first start: four girls, and one of them is you.
public sealed class GirlChoice : GameGenericSceneBase
{
    /// <summary>
    /// Distance between neighbours along x: four girls stand at 1.08, 0.36, -0.36 and -1.08.
    /// </summary>
    const float Apart = 0.72f;

    readonly VimoRoleEntity[] girls = new VimoRoleEntity[GameGlobalData.MainRoles.Length];
    SceneObject[] places = [];
    /// <summary>
    /// -1 stands for nobody yet, so that the first Choose(0) isn't taken for a repeat.
    /// </summary>
    int chosen = -1;

    [Scene("Intro")]
    static IEnumerable<SceneObject> Scene()
    {
        yield return new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = new(0, 0.735f, 8), LocalAngles = new(0, 180, 0) }.With<Camera>(camera => camera.FieldOfView = 16.2f);
        yield return new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Backdrop/dressing"));
        // Made into an array because the screen and the component must hold the same objects; a
        // lazy query would build a second set when read again.
        var places = GameGlobalData.MainRoles.Select((role, i) => Place(role.ToString(), i)).ToArray();
        yield return Kit.Screen(
            Kit.Corner(0.5f, 1, Kit.Ribbon("txt_choose_gymnast", Hue.Pink, wide: true).At(0, -62)),
            new SceneObject("Places").With<Rectangle>().Add(places),
            Kit.Corner(0.5f, 0, Kit.GoButton("txt_start", "Chosen", ButtonSize.Normal, 260).Calls().At(0, 50)))
            .With<GirlChoice>(scene => scene.places = places);
    }

    // A finger anywhere on a girl chooses her.
    static SceneObject Place(string name, int i) => new SceneObject(name)
        .With<Rectangle>(part => part.Size = new(230, 500)).With<Image>(image => image.Alpha = 0)
        .With<VimoUINormalButton>(button => button.buttonId = "Girl_" + i)
        .Add(Kit.Label(name, Hue.Violet, 32, 200, 44).At(0, -252)).At((i - 1.5f) * 252, -16);

    protected override void initCharacter()
    {
        for (var i = 0; i < girls.Length; i++)
        {
            var id = GameGlobalData.MainRoles[i];
            var girl = girls[i] = roleControl.CreateTempRole(id.ToString(), id.ToString(), null, recordDress: false)!;
            shaping.SetRoleData(girl, gameGlobalData.roleBasicInfos(id));
            // Seen from the front, what is further right lies at smaller x.
            (girl.Object.LocalPosition, girl.Object.LocalAngles) = (new((1.5f - i) * Apart, 0, 0), new(0, (i - 1.5f) * 5, 0));
            var idle = new VXSceneAnimationData();
            // Each girl starts at another point of the loop, 0, 0.23, 0.46 and 0.69, so they don't
            // move in step.
            idle.SetStanbyData(new("com_standby", wrapMode: WrapMode.Loop, normalizedTime: i * 0.23f));
            girl.Animation.SetAnimatorController("RoleSelectAnimator");
            (girl.Animation.m_AniData, girl.Animation.CrossEnable) = (idle, true);
            girl.Animation.SwitchAnimation();
        }
    }

    /// <summary>
    /// Needs the girls that initCharacter has made, since Choose moves all of them.
    /// </summary>
    protected override void initUI() => Choose(0);

    void Choose(int which)
    {
        // A second tap on the chosen girl doesn't start her pose again.
        if (chosen == which) return;
        chosen = which;
        for (var i = 0; i < girls.Length; i++)
        {
            // Only Z changes, toward the camera at z = 8; a girl no longer chosen goes back to 0.
            girls[i].Object.MoveTo(girls[i].Object.LocalPosition with { Z = i == which ? 0.45f : 0 }, 0.35f).With(Ease.OutCubic);
            // The first child is the name label that Place has added.
            places[i].Children[0].ScaleTo(i == which ? 1.25f : 0.9f, 0.25f).With(Ease.OutBack);
        }
        // Three poses for four girls: indexes 0, 1, 2 and 3 give poses 1, 2, 3 and 1, each with
        // the voice of the same number.
        girls[which].Animation.Play(new VXAnimationData($"du_pose0{which % 3 + 1}", $"voice/player@du_pose0{which % 3 + 1}"));
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        // "Girl_2" gives 2. Reading one character works for indexes 0 to 9 only.
        if (name.StartsWith("Girl_", StringComparison.Ordinal)) Choose(name[^1] - '0');
        if (name != "Chosen") return;
        // A valid index even if no girl was tapped, because initUI has chosen the first.
        gameGlobalData.GetRoleId = GameGlobalData.MainRoles[chosen];
        gameGlobalData.roleInfos(gameGlobalData.GetRoleId);
        VimoMainController.EnterScene(VimoSceneID.Map);
    }
}
