namespace Tavu.Modules;

/// <summary>Names the theme that the whole game wears. Themed objects and assets hold references, and the skin has the values.</summary>
public sealed class VivaRudizuz : DataAsset
{
    [Authored] private VivaRudizuzSkin? currentSkin;

    public static VivaRudizuz? Instance => GlobalData.TryGet<VivaRudizuz>(out var instance) ? instance : null;
    public static bool HasInstance => Instance.Exists();

    public static VivaRudizuzSkin? GetCurrentSkin() => Instance?.currentSkin;
    public static T? GetCurrentSkin<T>() where T : VivaRudizuzSkin => GetCurrentSkin() as T;
}
