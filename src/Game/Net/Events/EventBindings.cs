/*
 * Gives BindEventSystem its body, so MainContext's constructor also binds EventSystemService.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindEventSystem() => Bind<EventSystemService>();
}
