namespace Quorvel;

/// On a camera's object: shows all that the camera draws through a material.
public sealed class ShaderProcessor : Component, IFilter
{
    public Material? material;

    Material? IFilter.Material => Running ? material : null;
}
