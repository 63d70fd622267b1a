namespace Game;

/// A flag that shows her country.
public sealed class FlagControl : Component
{
    protected override void OnStart()
    {
        if (Get<MeshRenderer>() is { } cloth) cloth.Material!.MainTexture = Resources.Load<Picture>(CountryJsonData.Instance.GetRecordCountryIcon());
    }
}
