namespace Game;

/// <summary>A flag that shows her country. Before she has chosen one it is the first of the list.</summary>
public sealed class FlagControl : Component
{
    protected override void OnStart()
    {
        var icon = CountryJsonData.Instance.GetRecordCountryIcon();
        if (Get<MeshRenderer>() is { Material: { } cloth }) cloth.MainTexture = ResourceManager.Load<Picture>(icon == "" ? CountryJsonData.Instance.GetCountryIcon(0) : icon);
    }
}
