namespace Quorvel;

/// <summary>On a camera's object: shows all that the camera draws through a material.</summary>
public sealed class ShaderProcessor : Component, IFilter
{
    public Material? material;

    Material? IFilter.Material => Running ? material : null;
}
