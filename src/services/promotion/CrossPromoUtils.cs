/*
 * Downloads a game's icon and main graphic over https and stores them in its package as sprites.
 * Preload starts both downloads as routines on VevIvaz.Instance, and a count shared by the two
 * lets the later one call the callback.
 */
using Engine.Rendering;

namespace Tavu.Services;

/// <summary>Fetches the pictures of other games.</summary>
public static class CrossPromoUtils
{
    /// <param name="callback">Is called when both pictures have come, or will not.</param>
    public static void Preload(CrossPromotionResourcesPackage package, Action? callback = null)
    {
        if (package.IsPreloaded)
        {
            Debug.LogError("Package already preloaded!");
            callback?.Invoke();
            return;
        }
        // Goes from 2 to 1 to 0, as each download passes End once, whether it worked or not. A
        // failure is just logged, so the callback does not prove that IsPreloaded is true.
        var waiting = 2;
        Load(package.GameIconUrl, picture => package.AppIcon = picture);
        Load(package.MainGraphicUrl, picture => package.MainPromoGraphic = picture);

        void Load(string link, Action<Sprite> take) => LoadSpriteFromURL(link, picture => End(() => take(picture)), error => End(() => Debug.LogError(error)));

        void End(Action act)
        {
            // Runs before the count drops, so the last picture is already in the package when the
            // callback looks.
            act();
            if (--waiting == 0)
                callback?.Invoke();
        }
    }

    public static void LoadSpriteFromURL(string url, Action<Sprite> onResult, Action<string> onError) => VevIvaz.Instance!.StartRoutine(Fetch(url, onResult, onError));

    private static IEnumerator Fetch(string url, Action<Sprite> onResult, Action<string> onError)
    {
        // Even a refused address is reported after this pause, not in the first step of the
        // routine.
        yield return null;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
        {
            onError($"'{url}' is no https address.");
            yield break;
        }
        var request = WebRequest.Get(url).Send();
        yield return request;
        if (request.ConnectionError || request.Status != 200)
            onError($"{url}: {(request.ConnectionError ? request.Error : $"status {request.Status}")}");
        else if (request.AsTexture() is { } texture)
            onResult(Sprite.Create(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), 100));
        else
            onError("Downloaded texture is null!");
    }
}
