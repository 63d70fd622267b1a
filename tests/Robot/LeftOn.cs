using Game;

namespace Robot;

/// <summary>A tool that lies on its shelf is silent. Whatever a story does with it, nothing hisses or hums on until she leaves the room.</summary>
static class LeftOn
{
    public static void Listen()
    {
        foreach (var tool in Scenes.FindParts<HandTool>())
            Player.Expect(tool.Lifted || tool.Get<SoundSource>() is not { Playing: true, Loop: true }, $"{tool.Object.Name} lies on its shelf, and its sound goes on.");
    }
}
