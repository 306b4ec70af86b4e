using Engine.Ui;
using Tavu.View.Window;

namespace Tavu.View;

/// <summary>The pictures that all transitions draw with. They cover the screens, but no windows.</summary>
public static class ScreenTransitionUtils
{
    public static Image GetOrCreateImage() => GetOrCreate<Image>("ScreenTransitionImage");
    public static RawImage GetOrCreateRawImage() => GetOrCreate<RawImage>("ScreenTransitionRawImage");

    /// <summary>Cannot be seen, but takes all clicks on the screens.</summary>
    public static RectButton GetOrCreateShield() => GetOrCreate<RectButton>("ScreenTransitionShield");

    private static T GetOrCreate<T>(string name) where T : Graphic
    {
        var layer = AGame.Service<WindowManager>().BottomUI!;
        var cover = layer.FindChild(name)?.Get<T>() ?? Create<T>(name, layer);
        cover.Transform.MoveLast();
        return cover;
    }

    private static T Create<T>(string name, RectTransform layer) where T : Graphic
    {
        var cover = new SceneObject(name, layer, rect: true) { Layer = layer.SceneObject.Layer }.Add<T>();
        cover.IsEnabled = false;
        ((RectTransform)cover.Transform).Fill();
        return cover;
    }
}
