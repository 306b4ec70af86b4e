using Engine.Rendering;
using Tavu.View.Window;

namespace Tavu.Currency;

public static class CurrencyPocketExtensionMethods
{
    /// <summary>From where an object of the interface stands.</summary>
    public static void Animate(this IUpdateCurrencyDisplayValue entry, Component from, float delay = 0) => entry.Animate(from.Transform.Position, delay);
    public static void Animate(this IUpdateCurrencyDisplayValue entry, SceneObject from, float delay = 0) => entry.Animate(from.Transform, delay);

    /// <summary>From where a place on the map is seen on the screen.</summary>
    /// <param name="clampToZPlane">Starts on the plane of the highest canvas, in which the coins fly.</param>
    public static void AnimateFromWorldPos(this IUpdateCurrencyDisplayValue entry, Vector3 worldPosition, Camera worldCamera, bool clampToZPlane = true, float delay = 0) =>
        entry.Animate(AGame.Service<WindowManager>().TransformScreenPositionToTopUI(worldCamera.WorldToScreen(worldPosition), clampToZPlane), delay);

    public static void AnimateFromWorldPos(this IUpdateCurrencyDisplayValue entry, Component from, Camera worldCamera, bool clampToZPlane = true, float delay = 0) =>
        entry.AnimateFromWorldPos(from.Transform.Position, worldCamera, clampToZPlane, delay);

    public static void AnimateFromWorldPos(this IUpdateCurrencyDisplayValue entry, SceneObject from, Camera worldCamera, bool clampToZPlane = true, float delay = 0) =>
        entry.AnimateFromWorldPos(from.Transform, worldCamera, clampToZPlane, delay);
}
