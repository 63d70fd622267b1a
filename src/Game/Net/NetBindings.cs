/*
 * Gives BindNetServices its body, which binds NetworkCheck as BindServices' last step.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindNetServices() => Bind<NetworkCheck>();
}
