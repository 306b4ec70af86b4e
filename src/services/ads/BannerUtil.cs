namespace Tavu.Adverts;

public static class BannerUtil
{
    private const float SmallHeight = 50, LargeHeight = 90;
    private const float TabletSide = 720;

    /// <summary>What a banner takes of the screen, in units of a 160th of an inch.</summary>
    public static float GetBannerHeightInDensityPixels(BannerSize bannerSize) => bannerSize switch
    {
        BannerSize.Undefined or BannerSize.Small => SmallHeight,
        BannerSize.Large => LargeHeight,
        BannerSize.Normal or BannerSize.Smart => Math.Min(Device.ScreenWidth, Device.ScreenHeight) / (Device.Dpi / 160f) <= TabletSide ? SmallHeight : LargeHeight,
        _ => throw new ArgumentOutOfRangeException(nameof(bannerSize), bannerSize, null),
    };
}
