/*
 * Builds the title scene from a cover background and a logo, run by VimoGenericSceneBase.
 */
namespace Game;

/// The title.
static class CoverPage
{
    [Scene("CoverPage")]
    static IEnumerable<SceneObject> Scene() => [Kit.Screen(Kit.Background("Title/cover"), Kit.Picture("Title/logo").At(0, 60)).With<VimoGenericSceneBase>()];
}
