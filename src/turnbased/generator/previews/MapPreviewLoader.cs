/*
 * Asks a map generator for the picture named by ID and puts the answer on a raw image. The last
 * texture is kept and handed along with the next request as the one to draw on, and the answer
 * comes back through Show. DisposePreview destroys that texture and also runs when the component
 * is destroyed.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Utils;

/// <summary>Shows pictures of maps in a menu.</summary>
public sealed class MapPreviewLoader : Component
{
    private Texture? _cachedTexture;

    [Authored] public RawImage DestRawImage { get; private set; } = null!;
    /// <summary>Which picture of the generator is shown.</summary>
    [Authored] public string ID { get; private set; } = "";

    public bool PreviewShown { get; private set; }

    public void UpdatePreview(NodeMapGenerator nodeMapGenerator, int width, int height, int seed) =>
        GetPreviewTexture(nodeMapGenerator, width, height, seed, _cachedTexture, Show);

    public void UpdatePreview(NodeMapGenerator nodeMapGenerator, MapTypeSettings mapTypeSettings, int seed) =>
        GetPreviewTexture(nodeMapGenerator, mapTypeSettings, seed, _cachedTexture, Show);

    /// <summary>Draws the picture for somebody else.</summary>
    public void GetPreviewTexture(NodeMapGenerator nodeMapGenerator, int width, int height, int seed, Texture? destTexture, MapPreviewDrawn callback) =>
        nodeMapGenerator.GenerateMapPreview(width, height, seed, ID, callback, destTexture);

    public void GetPreviewTexture(NodeMapGenerator nodeMapGenerator, MapTypeSettings mapTypeSettings, int seed, Texture? destTexture, MapPreviewDrawn callback) =>
        nodeMapGenerator.GenerateMapPreview(mapTypeSettings, seed, ID, callback, destTexture);

    public void DisposePreview()
    {
        if (_cachedTexture == null)
            return;
        // The image may be destroyed before this component, so it is cleared only while it exists.
        if (DestRawImage.Exists())
            DestRawImage.Texture = null;
        Destroy(_cachedTexture);
        _cachedTexture = null;
        PreviewShown = false;
    }

    protected override void WhenDestroyed()
    {
        DisposePreview();
        base.WhenDestroyed();
    }

    private void Show(bool isSuccessful, Texture? texture)
    {
        // A failed request leaves the former picture and PreviewShown as they were.
        if (!isSuccessful || texture == null)
            return;
        _cachedTexture = texture;
        DestRawImage.Texture = texture;
        PreviewShown = true;
        // The longer side fills the frame.
        var proportion = (float)texture.Width / texture.Height;
        // A picture of 200 by 100 has proportion 2 and is scaled to 1 by 0.5; one of 100 by 200 is
        // scaled to 0.5 by 1.
        DestRawImage.Transform.LocalScale = proportion < 1 ? new Vector3(proportion, 1, 0) : new Vector3(1, 1 / proportion, 0);
    }
}
