using Engine.Graphs;
using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

/// <summary>Draws the output of a step to a picture, for a menu that shows the map before it is played.</summary>
public sealed class PreviewTextureExportNode : ExportTriggerNode<TextureColorData>
{
    /// <summary>Tells of new pictures by itself, which draws one for every map that is made.</summary>
    [Authored] public bool Enabled;
    /// <summary>Names the picture.</summary>
    [Authored] public string ID = "";
    [Authored] public bool DrawHexMap = true;
    [Authored] public bool DrawHexMapShadow = true;
    /// <summary>Between and around the hexagons.</summary>
    [Authored] public Color HexBaseColor;
    [Input] public TextureColorData? PreviewTextureData;

    public Signal<string, Texture?, int> OnPreviewTextureReady { get; } = new();

    /// <summary>The texture with the newest picture, or as it was when there is none. Without a texture a new one is made.</summary>
    public Texture? GetOrUpdateTexture(Texture? destTexture) =>
        TryRead(nameof(PreviewTextureData), out TextureColorData? data) ? Draw(data, destTexture) : destTexture;

    protected override void OnInputDataChange(string sourcePort)
    {
        if (Enabled)
            base.OnInputDataChange(sourcePort);
    }

    protected override void OnReady(TextureColorData? value, int dataStamp) =>
        OnPreviewTextureReady.Dispatch(ID, value == null ? null : Draw(value, null), dataStamp);

    private Texture Draw(TextureColorData data, Texture? destTexture)
    {
        data.BaseColor = HexBaseColor;
        return data.UploadToTexture(DrawHexMap, DrawHexMapShadow, destTexture);
    }
}
