using Engine.Rendering;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Without a picture of that id, or without a map, the texture is null.</summary>
public delegate void MapPreviewDrawn(bool isSuccessful, Texture? texture);

/// <summary>Pictures of maps, which need not be played afterwards. Only what a picture shows is computed.</summary>
public sealed partial class NodeMapGenerator
{
    /// <param name="destTexture2D">Is drawn over; without one a new texture is made.</param>
    public Texture? GenerateMapPreview(int width, int height, int seed, string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null) =>
        GenerateMapPreview(Require<MapSettingsNode>().MapTypeSettings with { RectSize = new Size(width, height) }, seed, ID, callback, destTexture2D);

    public Texture? GenerateMapPreview(MapTypeSettings mapTypeSettings, int seed, string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null)
    {
        InvalidateNodes(SetInputs(mapTypeSettings, seed));
        return GenerateMapPreview(ID, callback, destTexture2D);
    }

    /// <summary>Draws the map that was made last.</summary>
    public Texture? GenerateMapPreview(string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null)
    {
        var texture = GetNodes<PreviewTextureExportNode>().Find(node => node.ID == ID)?.GetOrUpdateTexture(destTexture2D);
        callback?.Invoke(texture != null, texture);
        return texture;
    }
}
