using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Pictures that are taken once and shown by many images. Those that no image shows any more stay for the next one, until newer ones need their room.</summary>
public static class SharedPictures
{
    /// <summary>In pixels: about 120 portraits.</summary>
    private const int Room = 8_000_000;

    /// <summary>The last ones asked for stand at the end.</summary>
    private static readonly OrderedDictionary<object, RenderTexture> _pictures = [];

    /// <param name="key">Equal for equal pictures.</param>
    public static RenderTexture Get(object key, Func<RenderTexture> take)
    {
        if (!_pictures.Remove(key, out var picture))
        {
            picture = take();
            MakeRoom(picture.Width * picture.Height);
        }
        _pictures.Add(key, picture);
        return picture;
    }

    private static void MakeRoom(int pixels)
    {
        var missing = _pictures.Values.Sum(picture => picture.Width * picture.Height) + pixels - Room;
        if (missing <= 0)
            return;
        using var images = TempList<RawImage>.GetList();
        SceneManager.FindAll(images, inactive: true);
        var shown = images.Select(image => image.Texture).ToHashSet();
        foreach (var (key, picture) in _pictures.Where(pair => !shown.Contains(pair.Value)).ToArray())
        {
            if (missing <= 0)
                return;
            missing -= picture.Width * picture.Height;
            _pictures.Remove(key);
            EngineObject.Destroy(picture);
        }
    }

    [ResetStatics]
    private static void ResetStatics() => _pictures.Clear();
}
